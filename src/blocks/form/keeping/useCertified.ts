import { computed, nextTick, ref } from 'vue'
import { confirm } from '#platform'
import type { PickerEntry } from '#requests'
import { bringIntoView, namedIn } from '../fields/sight'
import { asksForAnother } from './beginOrCorrect'
import { type Certified, certifiedRecord, numberOf, type Parts } from './certifiedRecord'
import { useLeavingQuestion } from './changes'
import type { Keeper } from './keeper'
import { useNameLock } from './useNameLock'
import { useWaiting, type WaitingOptions } from './useWaiting'

const LABELS = { quarantine_no: '检疫证号', truck_no: '车牌号' }
type Name = keyof typeof LABELS

/** What fields and lookups need of such a record. */
export type CertifiedRecord<Held extends Certified> = Pick<
  ReturnType<typeof useCertified<Held>>,
  'take' | 'type' | 'choose' | 'named'
>

type CertifiedOptions<Held extends Certified> = Parts<Held> & Omit<WaitingOptions<Held>, 'store'>

/**
 * Keeps a record together with the certificate that it is about. From the first picture, answer or signature on it belongs to
 * its number and to its lorry: whoever names another one, or for whom another one is read or found, is asked whether that
 * begins a record of its own; this one then waits whole. There is only one unsent record for a certificate.
 * Without a `store` for its draft the record is stored already, and changes no other.
 */
export function useCertified<Held extends Certified>(
  record: Held,
  { store, ...given }: CertifiedOptions<Held> & Partial<Pick<WaitingOptions<Held>, 'store'>>,
) {
  const content = certifiedRecord(record, given)
  const waiting = store && useWaiting(record, { ...given, store, emptied: turn }, content)
  const draft: Keeper<Held> = waiting?.keeper ?? useLeavingQuestion(record)
  // Each key in the form asks for it several times.
  const begun = computed(() => content.isBegun())
  const isBegun = (): boolean => begun.value

  /** Whether something was done under this name. */
  const belongsTo = (name: Name): boolean => (!waiting || draft.waits() || isBegun()) && content.isNamed(name)

  const lockOf = (name: Name) =>
    useNameLock({
      // Whoever changes a stored record has said already that he corrects it.
      isBound: () => !!waiting && belongsTo(name),
      mayChange: isSlip => isReadyFor(`${LABELS[name]}是${record[name] ?? ''}`, {}, { isSlip }),
    })
  const locks = { quarantine_no: lockOf('quarantine_no'), truck_no: lockOf('truck_no') }
  /** Counts the records that have stood here: the fields that name the next one are drawn anew. */
  const turns = ref(0)

  function turn(): void {
    for (const lock of Object.values(locks)) lock.close()
    turns.value++
    void bringIntoView(namedIn(LABELS.quarantine_no))
  }

  /** Asks whether this record is put right or another one begins, and answers whether the form is ready for that. */
  async function isReadyFor(
    about: string,
    found: Partial<Held>,
    { next, isSlip }: { next?: string; isSlip?: boolean },
  ): Promise<boolean> {
    const isKept = given.mayPutAside || draft.waits()
    const other = draft.begin && (isKept ? '另建一单' : '清空重填')
    const outcome = await asksForAnother(about, { next, other, isSlip: isSlip || !(isKept || next) })
    if (outcome !== 'begun') return outcome === 'corrected'
    return !!(await (isKept ? waiting?.putAside(found) : draft.begin?.()))
  }

  /** Answers whether the record in the form is the one for this number, or has become it. */
  async function isTheOne(number: string): Promise<boolean> {
    const other = waiting?.waitingFor({ quarantine_no: number })
    if (!other) return true
    const text = isBegun() ? '，并放入本单的照片和内容' : ''
    if (!(await confirm(`检疫证号${number}已有未提交的记录，是否打开${text}？`))) return false
    await waiting?.joinWith(other)
    turn()
    return true
  }

  return {
    draft,
    isBegun,
    /** Fills the form with what was read or found. */
    async take(found: Partial<Held>): Promise<void> {
      const name = (['quarantine_no', 'truck_no'] as const).find(belongsTo)
      const [is = '', next] = name ? [record[name]?.trim(), found[name]?.trim()] : []
      const isAnother = !!name && next !== undefined && next !== is
      if (isAnother && !(await isReadyFor(`${LABELS[name]}是${is}`, found, { next }))) return
      if (numberOf(found) !== numberOf(record) && !(await isTheOne(numberOf(found)))) return
      content.fill(found)
      waiting?.save()
    },
    async type(text: string): Promise<void> {
      content.setNumber(text)
      if (await isTheOne(numberOf(record))) return
      // A longer number may begin like that of another record: it is typed on until the field is left.
      locks.quarantine_no.agree()
      await nextTick()
      namedIn(LABELS.quarantine_no)?.querySelector('input')?.focus()
    },
    /** Takes another choice that says what is certified: it may begin another record, too. */
    async choose(name: keyof Held & string, { value, text }: PickerEntry, label: string, former = ''): Promise<void> {
      const isAnother = !!waiting && !!former && former !== text && (draft.waits() || isBegun())
      if (!isAnother || (await isReadyFor(`${label}是${former}`, {}, { next: text })))
        Object.assign(record, { [name]: value })
    },
    /** Puts the record aside, and leaves an empty one in the form. */
    putAside: async (): Promise<boolean> => (await isTheOne(numberOf(record))) && !!(await waiting?.putAside({}, true)),
    /** What a field is given that names the record. */
    named: (name: Name) => ({ key: `${name}${turns.value}`, ...locks[name].field() }),
  }
}
