import { nextTick, ref, watch } from 'vue'
import type { Photo } from '#blocks/photos'
import { confirm, wait, yesOrNo } from '#platform'
import { type OwnText, readJson } from '#requests'
import { asCertificateNumber, hasPlate, isCertificateLength } from './formats'
import { bringIntoView, namedIn } from './sight'
import { type DraftOptions, type DraftStore, useDraft } from './useDraft'

/** A record that is made under the number of a certificate. */
export interface Certified {
  quarantine_no: string
  truck_no?: string
  /** What was read from the certificate, or found with it. It is true only of that one. */
  told: object
}

/** What names a record: its certificate, and as long as it has no number, its lorry. */
const LABELS = { quarantine_no: '检疫证号', truck_no: '车牌号' }
type Name = keyof typeof LABELS

/** Where unsent records stand on the phone: one under '', where the form begins, and the others under keys of their own. */
export interface Places {
  /** Those that are taken, the newest last. */
  keys(): string[]
  at(key: string): Pick<OwnText, 'get' | 'set' | 'keep' | 'clear'>
  /** For a record that is put aside under this number. */
  keyFor(number: string): string
}

/** What fields and lookups need of such a record. */
export type CertifiedRecord<Held extends Certified> = Pick<
  ReturnType<typeof useCertified<Held>>,
  'take' | 'type' | 'named'
>

/** Without `telling` nothing is asked: an unsent record comes back by itself, or makes room for that of another certificate. */
interface Given<Held extends Certified> extends Pick<DraftOptions<Held>, 'telling' | 'without'> {
  /** Without them the record is stored already, and changes no other. */
  places?: Places
  /** The place of the record that the form was opened for. */
  key?: string
  /** The user can go back to what he has put aside. */
  mayPutAside: boolean
  anew: () => Held
  /** The texts that count as work on the consignment, where the user has filled them. */
  work: (keyof Held)[]
  /** Those that the certificate only supposes until somebody has counted. */
  counted: (keyof Held)[]
  pictures: (record: Held) => Photo[]
  signature: keyof Held
  /** What else belongs to putting a record back, which may have been put aside. */
  restored?: (isPutAside: boolean) => unknown
}

type Texts = Record<string, unknown>

const numberOf = ({ quarantine_no }: Partial<Certified>): string => asCertificateNumber(quarantine_no)

/**
 * Keeps a record together with the certificate that it is about. From the first picture, answer or signature on it belongs to
 * its number, or to its lorry while it has none: whoever wants another one there is asked whether that begins a record of its
 * own. This one is then put aside whole, and waits under its number. There is only one unsent record for a certificate.
 */
export function useCertified<Held extends Certified>(
  record: Held,
  { places, mayPutAside, anew, work, counted, pictures, signature, ...given }: Given<Held>,
) {
  const texts = record as Texts
  const told = (): Texts => record.told as Texts
  const read = (text = ''): Partial<Held> => readJson<Partial<Held>>(text) ?? {}
  const number = (): string => numberOf(record)

  const opening = { ...told() }
  const openedFor = number()
  let fresh = anew() as Texts
  let key = given.key ?? ''
  key ||= waitingFor(openedFor) ?? ''

  const own = () => places?.at(key)

  /** Where another record waits for this number. */
  function waitingFor(wanted: string): string | undefined {
    if (!places || !isCertificateLength(wanted)) return undefined
    return places.keys().findLast(other => other !== key && numberOf(read(places.at(other).get())) === wanted)
  }

  /** Makes the place where the form begins free for the next record; answers whether the phone has kept this one. */
  async function shelve(unsent = ''): Promise<boolean> {
    if (!places || isNothing(read(unsent))) return true
    const usual = places.keyFor(numberOf(read(unsent)))
    const free = places.keys().includes(usual) ? `${usual}_${Date.now()}` : usual
    if (!(await places.at(free).keep(unsent))) return false
    places.at('').clear()
    return true
  }

  /** A form may stay open after that. */
  let isSent = false
  const store: DraftStore = {
    get: () => own()?.get(),
    set: text => isSent || own()?.set(text),
    clear: () => own()?.clear(),
    async refuse() {
      const unsent = own()?.get()
      const held = whole(read(unsent))
      // Of a lorry that was only looked for, nothing is left to keep.
      const isKept = isCertificateLength(numberOf(held)) || (hasPlate(held.truck_no ?? '') && !!done(held).length)
      if (!given.telling || (mayPutAside && isKept)) return shelve(unsent)
      own()?.clear()
      return true
    },
  }
  const draft = useDraft(places && store, record, {
    ...given,
    silently(unsent) {
      if (key || (openedFor && numberOf(unsent) === openedFor)) return true
      if (given.telling && !isNothing(unsent)) return undefined
      // A batch may wait without a number.
      return !openedFor && [undefined, '', (unsent as Texts).from_id].includes(opening.from_id)
    },
    restored() {
      fitFormer()
      if (openedFor && number() === openedFor) fill({ ...lacking(opening), quarantine_no: openedFor } as Partial<Held>)
      given.restored?.(!!key)
    },
  })

  /** Records of earlier versions say apart from it for which number their transport was found. */
  function fitFormer(): void {
    const { from_no, from_id, fzzw_guid } = texts
    if (typeof from_no !== 'string') return
    if (from_no.trim() !== number()) texts.from_id = ''
    delete texts.from_no
    if (!numberOf(told())) record.told = { quarantine_no: record.quarantine_no, from_id, fzzw_guid }
  }

  /** Whether somebody has said this of the consignment: a preset answer and a supposed count are nobody's. */
  const isSaid = (name: string): boolean =>
    ![undefined, '', fresh[name], counted.includes(name as keyof Held) && told()[name]].includes(texts[name])

  /** Of these texts, those that the record lacks. */
  const lacking = (found: Texts, has = (name: string): boolean => !!texts[name]): Texts =>
    Object.fromEntries(Object.entries(found).filter(([name]) => !has(name)))

  /** What the user has filled in himself. */
  function entered(held = record): Texts {
    const told = held.told as Texts
    const isOwn = ([name, text]: [string, unknown]): boolean =>
      name in fresh && typeof text === 'string' && !['', fresh[name], told[name]].includes(text)
    return Object.fromEntries(Object.entries(held).filter(isOwn))
  }
  const isSigned = (held = record): boolean => !!(held[signature] as { image?: string }).image
  /** What has been photographed, signed and answered. */
  function done(held = record): unknown[] {
    const texts = entered(held)
    return [
      ...pictures(held),
      ...(isSigned(held) ? [signature] : []),
      ...work.flatMap(name => texts[name as string] ?? []),
    ]
  }
  const whole = (unsent: Partial<Held>): Held => Object.assign(anew(), unsent)
  /** Whether an unsent record has no name, and nothing was done for it: the user has taken everything back. */
  function isNothing(unsent: Partial<Held>): boolean {
    const held = whole(unsent)
    return !numberOf(held) && !held.truck_no && !done(held).length
  }
  /** Whether the record belongs to this name. */
  const isBound = (name: Name): boolean =>
    !isSent &&
    (name === 'truck_no' ? hasPlate : isCertificateLength)(record[name] ?? '') &&
    (!places || !!key || !!done().length)

  /** What a certificate has told goes with its number, and is back with it. So is what the form was opened with. */
  function setNumber(typed: string): void {
    const isTold = (): boolean => !!number() && number() === numberOf(told())
    function replace(before: Texts, after: Texts): void {
      for (const name of Object.keys(told())) {
        if (name !== 'quarantine_no' && texts[name] === before[name]) texts[name] = after[name]
      }
    }
    const wasTold = isTold()
    record.quarantine_no = typed
    if (wasTold && isTold()) return
    if (wasTold) replace(told(), fresh)
    if (openedFor && number() === openedFor && !isTold()) record.told = { ...opening }
    if (isTold()) replace(fresh, told())
  }

  function fill(found: Partial<Held>): void {
    setNumber(found.quarantine_no ?? '')
    const known = numberOf(told()) === numberOf(found) ? told() : {}
    const isCounted = (name: string): boolean => counted.includes(name as keyof Held) && isSaid(name)
    // What the user knew before isn't known from the certificate.
    const news = Object.entries(found).filter(([name, value]) => value !== texts[name] && !isCounted(name))
    Object.assign(record, Object.fromEntries(news), {
      told: { ...known, ...Object.fromEntries(news), quarantine_no: found.quarantine_no },
    })
  }

  /** The form goes on with what stands in another place. Whatever was done meanwhile would be done to neither of them. */
  async function turnTo(next: string): Promise<void> {
    key = next
    typed.value = open.value = undefined
    fresh = anew() as Texts
    Object.assign(record, anew())
    await draft.turn().finally(wait())
    void bringIntoView(namedIn(LABELS.quarantine_no))
  }

  /** Puts this record aside, and begins that of another number, or goes on with it. */
  async function begin(next = ''): Promise<boolean> {
    const keepAll = async () =>
      (!key || (await own()?.keep(draft.text()))) && shelve(key ? places?.at('').get() : draft.text())
    if (!(await keepAll().finally(wait()))) return false
    await turnTo(waitingFor(next) ?? '')
    return true
  }

  /** Answers whether the record in the form is the one for this number, or has become it. */
  async function isTheOne(wanted: string): Promise<boolean> {
    const other = waitingFor(wanted)
    if (other === undefined) return true
    const isBegun = !!done().length
    const text = isBegun ? '，并放入本单的照片和内容' : ''
    if (!(await confirm(`检疫证号${wanted}已有未提交的记录，是否打开${text}？`))) return false
    const former = own()
    // A plate alone may be that of the lorry before.
    const [taken, signed, along] = [pictures(record), record[signature], isBegun ? entered() : {}]
    await turnTo(other)
    pictures(record).push(...taken)
    // Nothing that the other one says is lost.
    Object.assign(record, lacking(along, isSaid), !isSigned() && { [signature]: signed })
    if (await own()?.keep(draft.text())) former?.clear()
    return true
  }

  /**
   * Asks what becomes of a record under its own name when another one was `found`, or is to be typed: either it is corrected,
   * or the other one gets a record of its own, where that is possible. Answers whether the form is ready for the other one.
   */
  async function mayChange(found?: Partial<Held>, byPlate = false): Promise<boolean> {
    const own = (['quarantine_no', 'truck_no'] as const).find(isBound)
    const now = own && found?.[own]?.trim()
    if (!own || (found ? [undefined, record[own]?.trim()].includes(now) : byPlate && own === 'truck_no')) return true
    const change = found ? `，现在${now ? `是${now}` : '没有'}` : ''
    const text = `本单的${LABELS[own]}是${record[own]}${change}。`
    const mayBegin = mayPutAside && !!places
    const answer = await (mayBegin
      ? yesOrNo(`${text}是否另建一单？`, { yes: '另建一单', no: '更正本单' })
      : yesOrNo(`${text}是否更正本单？`))
    if (answer === !mayBegin) return true
    // A plate that was typed last, only to search by it, isn't this one's.
    const plate = byPlate && typed.value?.name === 'truck_no' && (answer || found) ? record.truck_no : ''
    if (plate) record.truck_no = typed.value?.before
    if (!answer || !(await begin(numberOf(found ?? {})))) return false
    if (plate) record.truck_no = plate
    return true
  }

  /**
   * Fills the form with what was read, or found by the plate that stands in it. Where nothing came of that, the user may
   * have looked for another record all the same.
   */
  async function take(found?: Partial<Held>, byPlate?: boolean): Promise<void> {
    if (!(await mayChange(found, byPlate)) || !found) return
    if (numberOf(found) !== number() && !(await isTheOne(numberOf(found)))) return
    fill(found)
    typed.value = undefined
    own()?.set(draft.text())
  }

  /** The name that was typed last, and what stood there before. Whatever is done after that is done under it. */
  const typed = ref<{ name: Name; before?: string }>()
  /** Why it can still be typed on: the user hasn't left it, or has agreed to correct the record. */
  const open = ref<'typing' | 'agreed'>()
  watch(
    () => done().join(),
    () => {
      typed.value = open.value = undefined
    },
  )

  function opens(name: Name, why: typeof open.value): void {
    if (typed.value?.name !== name) typed.value = { name, before: record[name] }
    open.value = why
  }

  async function change(name: Name): Promise<void> {
    if (!(await mayChange())) return
    opens(name, 'agreed')
    await nextTick()
    namedIn(LABELS[name])?.querySelector('input')?.focus()
  }

  return {
    /** The record is stored: nothing of it is left to keep. */
    clear(): void {
      isSent = true
      draft.clear()
    },
    isPutAside: () => !!key,
    take,
    async type(text: string): Promise<void> {
      setNumber(text)
      // A longer number may begin like that of another record.
      if (!(await isTheOne(text.trim()))) open.value = 'agreed'
    },
    /** Puts the record aside, and leaves an empty one in the form. */
    putAside: async () => (await isTheOne(number())) && begin(),
    /** For a field that names the record: once that is begun, a tap on its name asks first. */
    named(name: Name) {
      const state = typed.value?.name === name ? open.value : undefined
      // Whoever changes a stored record has said already that he corrects it.
      const asks = !!places && isBound(name) && state !== 'agreed'
      const readonly = asks && !state
      return {
        readonly,
        rightIcon: readonly ? 'arrow' : undefined,
        onClick: asks ? () => change(name) : undefined,
        onFocus() {
          if (!readonly && !state) opens(name, 'typing')
        },
        onBlur() {
          open.value = undefined
        },
      }
    },
  }
}
