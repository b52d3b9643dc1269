import { ref } from 'vue'
import { confirm, toast, wait, yesOrNo } from '#platform'
import { type Certified, certifiedRecord, numberOf, type Parts } from './certifiedRecord'
import { bringIntoView, namedIn } from './sight'
import { isAbout, type Places, readUnsent, unsentPlaces } from './unsentPlaces'
import { type DraftStore, useDraft } from './useDraft'
import { useNameLock } from './useNameLock'

const LABELS = { quarantine_no: '检疫证号', truck_no: '车牌号' }
type Name = keyof typeof LABELS

/** What fields and lookups need of such a record. */
export type CertifiedRecord<Held extends Certified> = Pick<
  ReturnType<typeof useCertified<Held>>,
  'take' | 'type' | 'named'
>

interface Given<Held extends Certified> extends Parts<Held> {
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

/**
 * Keeps a record together with the certificate that it is about. From the first picture, answer or signature on it belongs to
 * its number, or to its lorry while it has none. When something is read or found for another one, the user is asked whether
 * that begins a record of its own; this one then waits whole. There is only one unsent record for a certificate.
 */
export function useCertified<Held extends Certified>(record: Held, given: Given<Held>) {
  const { places, mayPutAside, telling, without } = given
  const content = certifiedRecord(record, given)
  const { done, nameOf, isNothing, whole } = content
  const opened: Partial<Certified> = { quarantine_no: record.quarantine_no, from_id: record.from_id }
  const unsent = unsentPlaces(places ?? NOWHERE, text => isNothing(whole(readUnsent(text))))
  unsent.turnTo(given.key ?? unsent.waitingFor(opened) ?? places?.first?.() ?? '')

  /** A form may stay open after that. */
  let isSent = false
  const store: DraftStore = {
    get: () => unsent.own().get(),
    set: text => isSent || unsent.own().set(text),
    keep: text => unsent.own().keep(text),
    clear: () => unsent.own().clear(),
    async refuse() {
      const text = unsent.own().get()
      const held = whole(readUnsent(text))
      if (mayPutAside && (nameOf(held) || held.from_id)) return unsent.putAside(text)
      unsent.own().clear()
      unsent.turnTo('')
      return true
    },
  }
  const draft = useDraft(places && store, record, {
    without,
    telling: held => telling(held) ?? '',
    silently(held) {
      if (given.key || isAbout(opened, held)) return true
      return isNothing(whole(held)) || telling(held) === undefined ? false : undefined
    },
    restored() {
      content.fillOpening()
      given.restored?.(unsent.isPutAside())
    },
  })

  /** The name under which something was done here. */
  const boundTo = (): Name | undefined =>
    !isSent && (!places || unsent.isPutAside() || done().length) ? nameOf() : undefined

  // Whoever changes a stored record has said already that he corrects it.
  const lockOf = (name: Name) =>
    useNameLock({
      isBound: () => !!places && boundTo() === name,
      mayChange: () => isReadyFor({}, `本单的${LABELS[name]}是${record[name]}。`),
    })
  const locks = { quarantine_no: lockOf('quarantine_no'), truck_no: lockOf('truck_no') }
  /** Counts the records that have stood here: the fields of the next one are drawn anew. */
  const turns = ref(0)

  /** The form goes on with what stands in another place. */
  async function turnTo(next = ''): Promise<void> {
    unsent.turnTo(next)
    for (const lock of Object.values(locks)) lock.close()
    turns.value++
    content.empty()
    await draft.turn()
    void bringIntoView(namedIn(LABELS.quarantine_no))
  }

  /** Puts this record aside, and begins another one, or goes on with it. */
  async function begin(next: Partial<Held> = {}): Promise<boolean> {
    const told = unsent.isPutAside() ? '修改暂存成功' : '暂存成功'
    content.leavePlate(next)
    if (!(await unsent.putAside(draft.text()).finally(wait()))) return false
    await turnTo(unsent.waitingFor(next))
    toast(told)
    return true
  }

  /** Asks whether this record is put right or another one begins, and answers whether the form is ready for that. */
  async function isReadyFor(next: Partial<Held>, text: string): Promise<boolean> {
    if (!mayPutAside) return (await yesOrNo(`${text}是否更正本单？`)) === true
    const isAnother = await yesOrNo(`${text}是否另建一单？`, { yes: '另建一单', no: '更正本单' })
    return isAnother ? begin(next) : isAnother === false
  }

  /** Answers whether the record in the form is the one for this number, or has become it. */
  async function isTheOne(number: string): Promise<boolean> {
    const other = unsent.waitingFor({ quarantine_no: number })
    if (other === undefined) return true
    const text = done().length ? '，并放入本单的照片和内容' : ''
    if (!(await confirm(`检疫证号${number}已有未提交的记录，是否打开${text}？`))) return false
    const former = unsent.own()
    const putIn = content.takeAlong()
    await turnTo(other)
    putIn()
    if (await unsent.own().keep(draft.text())) former.clear()
    return true
  }

  return {
    /** The record is stored: nothing of it is left to keep. */
    clear(): void {
      isSent = true
      draft.clear()
    },
    isBegun: (): boolean => !isNothing(record),
    /** Fills the form with what was read or found. */
    async take(found: Partial<Held>): Promise<void> {
      const name = boundTo()
      const now = name && found[name]?.trim()
      if (name && now !== undefined && now !== record[name]?.trim()) {
        const change = `本单的${LABELS[name]}是${record[name]}，现在${now ? `是${now}` : '没有'}。`
        if (!(await isReadyFor(found, change))) return
      }
      if (numberOf(found) !== numberOf(record) && !(await isTheOne(numberOf(found)))) return
      content.fill(found)
      store.set(draft.text())
    },
    async type(text: string): Promise<void> {
      content.setNumber(text)
      // A longer number may begin like that of another record.
      if (!(await isTheOne(numberOf(record)))) locks.quarantine_no.agree()
    },
    /** Puts the record aside, and leaves an empty one in the form. */
    putAside: async (): Promise<boolean> => (await isTheOne(numberOf(record))) && begin(),
    /** For a field that names the record. */
    named: (name: Name) => ({ key: `${name}${turns.value}`, ...locks[name].field() }),
  }
}
