import { computed, nextTick, ref } from 'vue'
import { confirm, toast, wait } from '#platform'
import { askAbout, beginOrCorrect } from './beginOrCorrect'
import { type Certified, certifiedRecord, numberOf, type Parts } from './certifiedRecord'
import { bringIntoView, namedIn } from './sight'
import { useNameLock } from './useNameLock'
import { type PlacesOptions, useUnsentPlaces } from './useUnsentPlaces'

const LABELS = { quarantine_no: '检疫证号', truck_no: '车牌号' }
type Name = keyof typeof LABELS

/** What fields and lookups need of such a record. */
export type CertifiedRecord<Held extends Certified> = Pick<
  ReturnType<typeof useCertified<Held>>,
  'take' | 'type' | 'named'
>

/**
 * Keeps a record together with the certificate that it is about. From the first picture, answer or signature on it belongs to
 * its number, or to its lorry while it has none. When something is read or found for another one, the user is asked whether
 * that begins a record of its own; this one then waits whole. There is only one unsent record for a certificate.
 */
export function useCertified<Held extends Certified>(record: Held, given: Parts<Held> & PlacesOptions<Held>) {
  const content = certifiedRecord(record, given)
  const unsent = useUnsentPlaces(record, given, content)
  const { nameOf } = content
  // Each key in the form asks for it several times.
  const begun = computed(content.isBegun)
  const isBegun = (): boolean => begun.value

  /** The name under which something was done here. */
  const boundTo = (): Name | undefined =>
    !unsent.isSent() && (!given.place || unsent.isPutAside() || isBegun()) ? nameOf() : undefined

  // Whoever changes a stored record has said already that he corrects it.
  const fields = useNameFields(
    name => !!given.place && boundTo() === name,
    (name, isSlip) => isReadyFor(name, {}, isSlip),
  )

  async function turnTo(...place: Parameters<typeof unsent.turnTo>): Promise<void> {
    fields.renew()
    await unsent.turnTo(...place)
    void bringIntoView(namedIn(LABELS.quarantine_no))
  }

  /** Puts this record aside, and begins another one, or goes on with it. */
  async function begin(next: Partial<Held> = {}): Promise<boolean> {
    const told = unsent.isPutAside() ? '修改暂存成功' : '暂存成功'
    content.leavePlate(next)
    if (!(await unsent.putAside().finally(wait()))) return false
    await turnTo(unsent.waitingFor(next))
    toast(told)
    return true
  }

  /** Asks whether this record is put right or another one begins, and answers whether the form is ready for that. */
  async function isReadyFor(name: Name, next: Partial<Held>, isSlip = false): Promise<boolean> {
    const { draft } = unsent
    const thing = { draft, record, called: LABELS[name], name: () => record[name] ?? '', anew: given.anew }
    if (!given.mayPutAside) {
      const outcome = await beginOrCorrect({ ...thing, isStored: !given.place }, next[name])
      if (outcome === 'begun') fields.renew()
      return outcome !== 'unchanged'
    }
    const meant = await askAbout(thing, next[name], isSlip ? ['更正本单', '另建一单'] : ['另建一单', '更正本单'])
    return meant === '更正本单' || (meant === '另建一单' && begin(next))
  }

  /** Answers whether the record in the form is the one for this number, or has become it. */
  async function isTheOne(number: string): Promise<boolean> {
    const other = unsent.waitingFor({ quarantine_no: number })
    if (other === undefined) return true
    const text = isBegun() ? '，并放入本单的照片和内容' : ''
    if (!(await confirm(`检疫证号${number}已有未提交的记录，是否打开${text}？`))) return false
    // What was done here is taken before the other record fills the form.
    await turnTo(other, content.takeAlong())
    return true
  }

  return {
    draft: { ...unsent.draft, clear: unsent.clear },
    isBegun,
    /** Fills the form with what was read or found. */
    async take(found: Partial<Held>): Promise<void> {
      const name = boundTo()
      const isAnother = !!name && ![undefined, record[name]?.trim()].includes(found[name]?.trim())
      if (isAnother && !(await isReadyFor(name, found))) return
      if (numberOf(found) !== numberOf(record) && !(await isTheOne(numberOf(found)))) return
      content.fill(found)
      unsent.draft.save()
    },
    async type(text: string): Promise<void> {
      content.setNumber(text)
      if (await isTheOne(numberOf(record))) return
      // A longer number may begin like that of another record: it is typed on until the field is left.
      await fields.typeOn('quarantine_no')
    },
    /** Puts the record aside, and leaves an empty one in the form. */
    putAside: async (): Promise<boolean> => (await isTheOne(numberOf(record))) && begin(),
    named: fields.named,
  }
}

/** The fields that name a record, each with its lock. */
function useNameFields(isBound: (name: Name) => boolean, mayChange: (name: Name, isSlip: boolean) => Promise<boolean>) {
  const lockOf = (name: Name) =>
    useNameLock({ isBound: () => isBound(name), mayChange: isSlip => mayChange(name, isSlip) })
  const locks = { quarantine_no: lockOf('quarantine_no'), truck_no: lockOf('truck_no') }
  /** Counts the records that have stood here: the fields of the next one are drawn anew. */
  const turns = ref(0)

  return {
    /** What such a field is given. */
    named: (name: Name) => ({ key: `${name}${turns.value}`, ...locks[name].field() }),
    renew(): void {
      for (const lock of Object.values(locks)) lock.close()
      turns.value++
    },
    async typeOn(name: Name): Promise<void> {
      locks[name].agree()
      await nextTick()
      namedIn(LABELS[name])?.querySelector('input')?.focus()
    },
  }
}
