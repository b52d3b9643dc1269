import { onMounted } from 'vue'
import { toast, wait } from '#platform'
import { isCertificateLength } from '../fields/formats'
import { type Certified, type CertifiedContent, numberOf } from './certifiedRecord'
import { type KeepingOptions, readKept, useKeeping, type Waiting } from './useKeeping'

/** A list of the form's own, in which the user finds what he has put aside. */
export interface PutAside {
  /** The newest last. */
  all(): Waiting[]
  /** The store for a record with this number. */
  next(number: string): Waiting
}

export interface WaitingOptions<Held extends Certified> extends KeepingOptions<Held> {
  /** Where the draft of a new record stands. */
  store: Waiting
  /** Without a list of its own, what is put aside waits among all that were sent in vain. */
  list?: PutAside
  /** The one in that list for which the form was opened. */
  from?: Waiting
  /** The user can go back to what he has put aside. */
  mayPutAside: boolean
  /** Puts the draft of something else aside unasked. */
  unasked?: boolean
  /** What else belongs to putting a record back, which may have been put aside, or sent in vain. */
  resumed?: (isPutAside: boolean, isSent: boolean) => unknown
}

/** Whether an unsent record is about what is wanted: the same certificate, or a batch that has none yet. */
function isAbout(wanted: Partial<Certified>, unsent: Partial<Certified>): boolean {
  const number = numberOf(wanted)
  if (number) return isCertificateLength(number) && numberOf(unsent) === number
  return !!wanted.from_id && unsent.from_id === wanted.from_id
}

/** Sees to it that there is only one unsent record for a certificate, whether it stands in the form or waits. */
export function useWaiting<Held extends Certified>(
  record: Held,
  given: WaitingOptions<Held>,
  { fresh, renew, isBegun, isNamed, isNothing, fillOpening, takeAlong }: CertifiedContent<Held>,
) {
  const { store, list, from, mayPutAside, unasked, resumed } = given
  const wanted: Partial<Certified> = { quarantine_no: record.quarantine_no, from_id: record.from_id }
  const keeping = useKeeping(store, record, { ...given, anew: renew, aside: text => nextStore(read(text)), restored })
  const { keeper, goOn } = keeping
  const read = (text: string): Held => ({ ...fresh(), ...readKept<Held>(text) })
  const nextStore = (held = record): Waiting => list?.next(numberOf(held)) ?? keeping.newStore()

  /** Where another record than that in the form waits for this certificate or batch. */
  const waitingFor = (certificate: Partial<Certified>): Waiting | undefined =>
    [store, ...(list?.all() ?? []), ...keeping.unsent()].findLast(
      one => one.name !== keeping.state.value.store.name && isAbout(certificate, read(one.get())),
    )

  async function open(): Promise<unknown> {
    const chosen = from ?? keeping.opened ?? (isAbout(wanted, read(store.get())) ? store : waitingFor(wanted))
    if (chosen) return goOn(chosen)
    const text = store.get()
    if (!text) return await keeping.offerUnsent(() => !numberOf(wanted) && !wanted.from_id)
    const held = read(text)
    // Whoever wasn't asked has given up nothing.
    const isKnown = isNamed('quarantine_no', held) || (isNamed('truck_no', held) && isBegun(held)) || !!held.from_id
    const isKept = mayPutAside && !isNothing(held) && (unasked || isKnown)
    const isLeft = isNothing(held) || unasked || !(await keeping.isWanted(text, !isKept))
    if (!isLeft || (isKept && !(await keeping.putAside(text, nextStore(held))))) return goOn(store)
    if (!isKept) keeping.giveUp(text)
  }

  function restored(wasSent: boolean): unknown {
    fillOpening()
    return resumed?.(keeper.waits(), wasSent)
  }

  onMounted(() => open().then(keeping.start))

  return {
    keeper,
    waitingFor,
    save: keeping.save,
    /** The form goes on with another one, and with all that was done here; this one is given up then. */
    async joinWith(next: Waiting): Promise<void> {
      const { store: former, ...known } = keeping.state.value
      const putIn = takeAlong()
      await goOn(next)
      putIn()
      // What may have arrived is in this one now.
      const { sentFrom = known.sentFrom, mayBeStored = known.mayBeStored } = keeping.state.value
      if (await keeping.moveTo(next, { sentFrom, mayBeStored })) former.clear()
    },
    /**
     * The record waits by itself, and in the list if the user has asked for that. The form goes on with the one that waits for
     * what is wanted `next`, or with an empty one. A false says that the phone is full.
     */
    async putAside(next: Partial<Held>, isAsked = false): Promise<boolean> {
      const there = keeping.state.value.store as Waiting
      const told = keeper.waits() ? '修改暂存成功' : '暂存成功'
      const isThere = isAsked && list ? list.all().some(one => one.name === there.name) : keeper.waits()
      const isKept = await keeping.moveTo(isThere ? there : nextStore()).finally(wait())
      if (!isKept || !(await keeper.begin?.())) return false
      const other = waitingFor(next)
      if (other) await goOn(other)
      toast(told)
      return true
    },
  }
}
