import { isOpening, moveUnsent } from '#blocks/page'
import { type OwnText, readJson } from '#requests'
import { type Certified, type CertifiedContent, numberOf } from './certifiedRecord'
import { isCertificateLength } from './formats'
import { type DraftStore, useDraft } from './useDraft'

/** Where unsent records stand on the phone: one under '', where the form begins, and the others under keys of their own. */
export interface Places {
  /** Those that are taken, the newest last. */
  keys(): string[]
  at(key: string): Omit<OwnText, 'place'> & Partial<OwnText>
  /** For a record that is put aside under this number. */
  keyFor(number: string): string
  /** Where a form goes on that was opened for nothing in particular, if not under ''. */
  first?(): string | undefined
}

export interface PlacesOptions<Held extends Certified> {
  /** Without them the record is stored already, and changes no other. */
  places?: Places
  /** The place of the record that the form was opened for. */
  key?: string
  /** The user can go back to what he has put aside. */
  mayPutAside: boolean
  /** What the question says of an unsent record of something else. Without a text it is put aside unasked. */
  telling: (unsent: Partial<Held>) => string | undefined
  /** What is never written to the phone. */
  without?: (keyof Held)[]
  /** What else belongs to putting a record back, which may have been put aside. */
  restored?: (isPutAside: boolean) => unknown
}

const NOWHERE: Places = {
  keys: () => [],
  at: () => ({ get: () => '', set() {}, keep: async () => true, clear() {} }),
  keyFor: number => number,
}

/** Whether an unsent record is about what is wanted: the same certificate, or a batch that has none yet. */
function isAbout(wanted: Partial<Certified>, unsent: Partial<Certified>): boolean {
  const number = numberOf(wanted)
  if (number) return isCertificateLength(number) && numberOf(unsent) === number
  return !!wanted.from_id && unsent.from_id === wanted.from_id
}

/** Keeps several unsent records on the phone, and knows which of them stands in the form. */
export function useUnsentPlaces<Held extends Certified>(
  record: Held,
  { places, mayPutAside, telling, without, ...given }: PlacesOptions<Held>,
  { anew, nameOf, isNothing, fillOpening, empty }: CertifiedContent<Held>,
) {
  const { keys, at, keyFor, first } = places ?? NOWHERE
  const opened: Partial<Certified> = { quarantine_no: record.quarantine_no, from_id: record.from_id }
  const whole = (unsent?: Partial<Held>): Held => Object.assign(anew(), unsent)
  const read = (text = ''): Held => whole(readJson(text))
  let key = ''
  /** Where another record waits for this certificate or batch. */
  const waitingFor = (wanted: Partial<Certified>): string | undefined =>
    keys().findLast(other => other !== key && isAbout(wanted, read(at(other).get())))
  key = given.key ?? ['', ...keys()].find(one => isOpening(at(one).place)) ?? waitingFor(opened) ?? first?.() ?? ''

  function giveUp(key: string): void {
    moveUnsent(at(key).place)
    at(key).clear()
  }

  /** Makes room where the next record begins; a false says that the phone is full. */
  async function putAside(text: string): Promise<boolean> {
    if (key && !(await at(key).keep(text))) return false
    const unsent = key ? at('').get() : text
    if (!isNothing(read(unsent))) {
      const usual = keyFor(numberOf(read(unsent)))
      const free = keys().includes(usual) ? `${usual}_${Date.now()}` : usual
      if (!(await at(free).keep(unsent))) return false
      moveUnsent(at('').place, at(free).place)
      at('').clear()
    }
    key = ''
    return true
  }

  /** Makes room for another record where the user doesn't go on with this one. */
  async function refuse(): Promise<boolean> {
    const text = at(key).get()
    const unsent = read(text)
    // Whoever wasn't asked has given up nothing.
    if (telling(unsent) === undefined || nameOf(unsent) || unsent.from_id) return putAside(text)
    giveUp(key)
    key = ''
    return true
  }

  /** Nothing is kept after that, though the form may stay open. */
  let isSent = false
  const store: DraftStore = {
    get place() {
      return at(key).place
    },
    get: () => at(key).get(),
    set: text => isSent || at(key).set(text),
    keep: text => at(key).keep(text),
    clear: () => at(key).clear(),
    // Without this right, one that was sent in vain waits on the home, as those of other forms do.
    refuse: mayPutAside ? refuse : undefined,
  }
  const draft = useDraft(places && store, record, {
    without,
    telling: unsent => telling(unsent) ?? '',
    silently(unsent) {
      if (given.key || isAbout(opened, unsent)) return true
      return isNothing(whole(unsent)) || telling(unsent) === undefined ? false : undefined
    },
    restored() {
      fillOpening()
      given.restored?.(!!key)
    },
  })

  return {
    waitingFor,
    isSent: () => isSent,
    isPutAside: () => !!key,
    save: () => store.set(draft.text()),
    putAside: () => putAside(draft.text()),
    /** The form goes on with what stands in another place, and with what is `putIn` there; its own place is given up then. */
    async turnTo(next = '', putIn?: () => void): Promise<void> {
      const former = key
      key = next
      empty()
      await draft.turn()
      putIn?.()
      if (putIn && (await at(key).keep(draft.text()))) giveUp(former)
    },
    /** The form begins with an empty record, and nothing is left of this one. */
    giveUp(): void {
      draft.clear()
      empty()
    },
    /** The record is stored: nothing of it is left to keep. */
    clear(): void {
      isSent = true
      draft.clear()
    },
  }
}
