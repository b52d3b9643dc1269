import { readJson } from '#requests'
import { type Certified, type CertifiedContent, numberOf } from './certifiedRecord'
import { isCertificateLength } from './formats'
import { type DraftOptions, useDraft } from './useDraft'
import type { Waiting } from './useWriting'

/** A list of the form's own, in which the user finds what he has put aside. */
export interface PutAside {
  /** The newest last. */
  all(): Waiting[]
  /** The place for a record with this number. */
  next(number: string): Waiting
}

export interface PlacesOptions<Held extends Certified> extends Pick<DraftOptions<Held>, 'at' | 'without'> {
  /** Without a place for its draft the record is stored already, and changes no other. */
  place?: Waiting
  /** The user can go back to what he has put aside. */
  mayPutAside: boolean
  /** Without a list of its own, it waits among all that were sent in vain. */
  list?: PutAside
  /** The one in that list for which the form was opened. */
  from?: Waiting
  about: (record: Partial<Held>) => string
  /** Puts the draft of something else aside unasked. */
  unasked?: boolean
  /** What else belongs to putting a record back, which may have been put aside. */
  restored?: (isPutAside: boolean) => unknown
}

const NOWHERE: Waiting = { name: '', get: () => '', set() {}, keep: async () => true, clear() {} }

/** Whether an unsent record is about what is wanted: the same certificate, or a batch that has none yet. */
function isAbout(wanted: Partial<Certified>, unsent: Partial<Certified>): boolean {
  const number = numberOf(wanted)
  if (number) return isCertificateLength(number) && numberOf(unsent) === number
  return !!wanted.from_id && unsent.from_id === wanted.from_id
}

/** Sees to it that there is only one unsent record for a certificate, whether it stands in the form or waits. */
export function useUnsentPlaces<Held extends Certified>(
  record: Held,
  { place = NOWHERE, list, from, mayPutAside, about, unasked, at, without, restored }: PlacesOptions<Held>,
  { anew, nameOf, isNothing, fillOpening, empty }: CertifiedContent<Held>,
) {
  const opened: Partial<Certified> = { quarantine_no: record.quarantine_no, from_id: record.from_id }
  const read = (text = ''): Held => Object.assign(anew(), readJson(text))
  const isListed = (): boolean => !!list?.all().some(({ name }) => name === draft.store().name)

  /** Where another record than that in the form waits for this certificate or batch. */
  const waitingFor = (wanted: Partial<Certified>): Waiting | undefined =>
    [own, ...(list?.all() ?? []), ...draft.others()].findLast(
      one => one.name !== draft.store().name && isAbout(wanted, read(one.get())),
    )

  /** Nothing is kept after that, though the form may stay open. */
  let isSent = false
  const own: Waiting = { ...place, set: text => isSent || place.set(text) }
  const draft = useDraft(own, record, {
    at,
    about,
    without,
    from: () => from ?? waitingFor(opened),
    isFor: () => !numberOf(opened) && !opened.from_id,
    silently(unsent) {
      if (isAbout(opened, unsent)) return true
      return unasked || isNothing({ ...anew(), ...unsent }) ? false : undefined
    },
    // Whoever wasn't asked has given up nothing.
    aside(unsent, inList) {
      const held = { ...anew(), ...unsent }
      if (!mayPutAside || isNothing(held) || !(unasked || nameOf(held) || held.from_id)) return undefined
      return list?.next(numberOf(held)) ?? inList()
    },
    restored() {
      fillOpening()
      restored?.(isListed())
    },
  })

  return {
    draft,
    waitingFor,
    isSent: () => isSent,
    isPutAside: draft.isHeld,
    /** Makes room for the next record; a false says that the phone is full. */
    async putAside(): Promise<boolean> {
      const next = list && !isListed() ? list.next(numberOf(record)) : undefined
      return (await draft.moveTo(next)) && draft.letGo()
    },
    /** The form goes on with another one, and with what is `putIn` there; this one is given up then. */
    async turnTo(next?: Waiting, putIn?: () => void): Promise<void> {
      const former = draft.store()
      empty()
      await draft.turn(next)
      putIn?.()
      if (putIn && (await next?.keep(draft.text()))) former.clear()
    },
    /** The record is stored: nothing of it is left to keep. */
    clear(): void {
      isSent = true
      draft.clear()
    },
  }
}
