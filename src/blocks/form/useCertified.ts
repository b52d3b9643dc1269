import { nextTick, ref } from 'vue'
import type { Photo } from '#blocks/photos'
import { confirm, yesOrNo } from '#platform'
import { type OwnText, readJson } from '#requests'
import { isCertificateLength } from './formats'
import { type DraftOptions, type DraftStore, useDraft } from './useDraft'

/** A record that is made under the number of a certificate. */
export interface Certified {
  quarantine_no: string
  /** What was read from the certificate, or found with it. It is true only of that one. */
  told: object
}

/** Where unsent records stand on the phone: one under '', where the form begins, and the others under keys of their own. */
export interface Places {
  /** Those that are taken, the newest last. */
  keys(): string[]
  at(key: string): Pick<OwnText, 'get' | 'set' | 'keep' | 'clear'>
  /** For a record that is put aside under this number. */
  keyFor(number: string): string
}

/** What fields and lookups need of such a record. */
export interface CertifiedRecord<Held> {
  take(found: Partial<Held>, by?: keyof Held): Promise<void>
  type(number: string): Promise<void>
  isCorrected(by?: keyof Held): Promise<boolean>
  named(name: keyof Held): { readonly: boolean; onClick?: () => void }
}

interface Given<Held extends Certified> extends Pick<DraftOptions<Held>, 'silently' | 'telling' | 'without'> {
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

const numberOf = ({ quarantine_no = '' }: Partial<Certified>): string => quarantine_no.trim()

/**
 * Keeps a record together with the certificate that it is about. From the first picture, answer or signature on it belongs to
 * its number: whoever wants another number there is asked whether that begins a record of its own. This one is then put
 * aside whole, and waits under its number. There is only one unsent record for a certificate.
 */
export function useCertified<Held extends Certified>(
  record: Held,
  { places, mayPutAside, anew, work, counted, pictures, signature, ...given }: Given<Held>,
) {
  const texts = record as Texts
  const told = (): Texts => record.told as Texts
  const read = (text: string): Partial<Held> => readJson<Partial<Held>>(text) ?? {}
  const number = (): string => numberOf(record)

  const openedFor = number()
  let fresh = anew() as Texts
  let key = given.key ?? ''
  key ||= waitingFor(openedFor) ?? ''

  const own = () => places?.at(key)
  const textOf = (): string =>
    JSON.stringify({ ...record, ...Object.fromEntries((given.without ?? []).map(name => [name, undefined])) })

  /** Where another record waits for this number. */
  function waitingFor(wanted: string): string | undefined {
    if (!places || !isCertificateLength(wanted)) return undefined
    return places.keys().findLast(other => other !== key && numberOf(read(places.at(other).get())) === wanted)
  }

  /** Makes the place where the form begins free for the next record; answers whether the phone has kept this one. */
  async function shelve(unsent = ''): Promise<boolean> {
    if (!places || !Object.keys(read(unsent)).length) return true
    const usual = places.keyFor(numberOf(read(unsent)))
    const free = places.keys().includes(usual) ? `${usual}_${Date.now()}` : usual
    if (!(await places.at(free).keep(unsent))) return false
    places.at('').clear()
    return true
  }

  /** The record of another certificate was unsent when the form was opened for this one. */
  const isForOther = (): boolean => !key && !!openedFor && numberOf(read(own()?.get() ?? '')) !== openedFor
  const madeRoom = given.silently && isForOther() ? shelve(own()?.get()) : undefined

  /** A form may stay open after that. */
  let isSent = false
  const store: DraftStore = {
    async get() {
      await madeRoom
      return own()?.get()
    },
    set: text => isSent || own()?.set(text),
    clear: () => own()?.clear(),
    refuse: () =>
      mayPutAside && isCertificateLength(numberOf(read(own()?.get() ?? ''))) ? shelve(own()?.get()) : store.clear(),
  }
  const draft = useDraft(places && store, record, {
    ...given,
    restored() {
      fitFormer()
      given.restored?.(!!key)
    },
    silently: given.silently || !!key || (!!openedFor && !isForOther()),
  })

  /** Records of earlier versions say apart from it for which number their transport was found. */
  function fitFormer(): void {
    const { from_no, from_id, fzzw_guid } = texts
    if (typeof from_no !== 'string') return
    if (from_no.trim() !== number()) texts.from_id = ''
    delete texts.from_no
    if (!numberOf(told())) record.told = { quarantine_no: record.quarantine_no, from_id, fzzw_guid }
  }

  /** What the user has filled in himself. */
  const entered = (): string[] =>
    Object.keys(fresh).filter(
      name => typeof texts[name] === 'string' && texts[name] && ![fresh[name], told()[name]].includes(texts[name]),
    )
  const isSigned = ({ image }: { image?: string }): boolean => !!image
  const isBegun = (): boolean =>
    !places ||
    !!key ||
    !!pictures(record).length ||
    isSigned(record[signature] as object) ||
    entered().some(name => work.includes(name as keyof Held))
  const isBound = (): boolean => isCertificateLength(number()) && isBegun()

  /** What a certificate has told goes with its number, and is back with it. */
  function setNumber(typed: string): void {
    const isTold = (): boolean => !!number() && number() === numberOf(told())
    const wasTold = isTold()
    record.quarantine_no = typed
    if (wasTold === isTold()) return
    const [before, after] = wasTold ? [told(), fresh] : [fresh, told()]
    for (const name of Object.keys(told())) {
      if (name !== 'quarantine_no' && texts[name] === before[name]) texts[name] = after[name]
    }
  }

  function fill(found: Partial<Held>): void {
    const known = numberOf(told()) === numberOf(found) ? told() : {}
    setNumber(found.quarantine_no ?? '')
    const isCounted = (name: string): boolean =>
      counted.includes(name as keyof Held) && !!texts[name] && texts[name] !== told()[name]
    // What the user knew before isn't known from the certificate.
    const news = Object.entries(found).filter(([name, value]) => value !== texts[name] && !isCounted(name))
    Object.assign(record, Object.fromEntries(news), {
      told: { ...known, ...Object.fromEntries(news), quarantine_no: found.quarantine_no },
    })
  }

  /** The form goes on with what stands in another place. */
  async function turnTo(next: string): Promise<void> {
    key = next
    fresh = anew() as Texts
    Object.assign(record, anew())
    await draft.turn()
  }

  async function putAside(): Promise<boolean> {
    const isKept = !key || (await own()?.keep(textOf()))
    return !!isKept && shelve(key ? places?.at('').get() : textOf())
  }

  /**
   * Puts this record aside, and begins that of another number, or goes on with it. What was typed only to search `by` it goes
   * along.
   */
  async function begin(next = '', by?: keyof Held): Promise<boolean> {
    const typed = by && { [by]: record[by] }
    if (by) texts[by as string] = ''
    const isAside = await putAside()
    if (isAside) await turnTo(waitingFor(next) ?? '')
    Object.assign(record, typed)
    return isAside
  }

  /** Answers whether the record in the form is the one for this number, or has become it. */
  async function isTheOne(wanted: string): Promise<boolean> {
    const other = waitingFor(wanted)
    if (other === undefined) return true
    const text = isBegun() ? '本单已拍的照片和已填的内容将一并放入。' : ''
    if (!(await confirm(`检疫证号${wanted}已有未提交的记录，是否打开？${text}`))) return false
    const former = own()
    const along = Object.fromEntries(entered().map(name => [name, texts[name]]))
    const [taken, signed] = [pictures(record), record[signature]]
    await turnTo(other)
    pictures(record).push(...taken)
    Object.assign(record, along, isSigned(signed as object) && { [signature]: signed }, { quarantine_no: wanted })
    if (await own()?.keep(textOf())) former?.clear()
    return true
  }

  /** Whether another name begins a record of its own, where it can, or corrects this one. Who turns back says neither. */
  async function isForAnother(now = ''): Promise<boolean | undefined> {
    const text = `本单的检疫证号是${number()}${now}。`
    if (mayPutAside && places) return yesOrNo(`${text}是否另建一单？`, { yes: '另建一单', no: '更正本单' })
    return (await confirm(`${text}是否更正本单？`)) ? false : undefined
  }

  /** Fills the form with what was read, or found `by` what stands in the record. */
  async function take(found: Partial<Held>, by?: keyof Held): Promise<void> {
    const wanted = numberOf(found)
    if (isBound() && wanted !== number()) {
      const isNew = await isForAnother(`，现在是${wanted || '无证号'}`)
      if (isNew === undefined || (isNew && !(await begin(wanted, by)))) return
    }
    if (wanted !== number() && !(await isTheOne(wanted))) return
    fill(found)
    own()?.set(textOf())
  }

  async function type(typed: string): Promise<void> {
    setNumber(typed)
    if (!(await isTheOne(typed.trim()))) setNumber('')
  }

  /** Which of the fields that name the record is being typed into. */
  const typing = ref<keyof Held>()

  /** Asks which record another name is for, as which nothing was found `by`; answers whether it corrects this one. */
  async function isCorrected(by?: keyof Held): Promise<boolean> {
    if (!isBound()) return true
    const isNew = await isForAnother()
    if (isNew) await begin('', by)
    return isNew === false
  }

  const tap =
    (name: keyof Held) =>
    async (tapped?: MouseEvent): Promise<void> => {
      const field = tapped?.currentTarget as Element | null
      if (!(await isCorrected())) return
      typing.value = name
      await nextTick()
      field?.querySelector('input')?.focus()
    }

  return {
    /** The record is stored: nothing of it is left to keep. */
    clear(): void {
      isSent = true
      draft.clear()
    },
    isPutAside: () => !!key,
    take,
    type,
    isCorrected,
    /** Puts the record aside, and leaves an empty one in the form. */
    putAside: () => begin(),
    /** For a field that names the record: once that is begun, a tap on its name asks first. */
    named(name: keyof Held) {
      // Whoever changes a stored record has said already that he corrects it.
      const readonly = !!places && isBound() && !!texts[name as string] && typing.value !== name
      return {
        readonly,
        onClick: readonly ? tap(name) : undefined,
        onFocus: () => {
          if (!readonly) typing.value = name
        },
        onBlur: () => {
          typing.value = undefined
        },
      }
    },
  }
}
