import { watch } from 'vue'
import { confirm, yesOrNo } from '#platform'
import type { RoadCheck, Texts } from './record'
import { isWholeNumber } from './rules'
import type { UnsentCheck } from './useUnsentCheck'

export type Certificate = ReturnType<typeof useCertificate>

/** What no certificate tells. */
const JUDGED = ['result_zhengwu', 'result_xianchang', 'result_fangxing', 'remark'] as const

/**
 * Fills a check from a certificate that was read or found. One lorry follows the other, and the form of the last one is
 * often still open: what was kept, photographed, judged or signed for one certificate doesn't go on under another one
 * without a question. `begin` puts a new check in the place of this one, where this one can be put aside for it.
 */
export function useCertificate(
  check: RoadCheck,
  unsent: UnsentCheck,
  isStored: boolean,
  begin?: (found: Partial<Texts>) => void,
) {
  const work = (): unknown[] => [check.photos.taken.length, check.first_sign.image, ...JUDGED.map(name => check[name])]
  const preset = work()
  const isBegun = (): boolean => work().some((done, place) => done !== preset[place])

  // A number that no server knows is typed, and belongs to this check once something is done under it.
  watch(work, () => {
    const own = unsent.lastKept()
    if (!isWholeNumber(own) || own.quarantine_no === check.quarantine_no) unsent.settle()
  })

  /** The number or plate by which the other certificate was found was typed over those of this check. */
  function withoutTyped(found: Partial<Texts>): Pick<Texts, 'quarantine_type' | 'quarantine_no' | 'truck_no'> {
    const own = unsent.lastKept()
    const { quarantine_type, quarantine_no } = check.quarantine_no.trim() === found.quarantine_no?.trim() ? own : check
    const { truck_no } = check.truck_no === found.truck_no ? own : check
    return { quarantine_type, quarantine_no: quarantine_no.trim(), truck_no }
  }

  /** Where another check is meant, this one has its own number back. */
  async function isForThisOne(found: Partial<Texts>): Promise<boolean> {
    const own = withoutTyped(found)
    const number = found.quarantine_no?.trim()
    if (!own.quarantine_no || own.quarantine_no === number) return true
    if (!isStored && !unsent.isPutAside() && !(isWholeNumber(own) && isBegun())) return true
    const text = `本单的检疫证号是${own.quarantine_no}，现在是${number || '无证号'}。`
    const isNew = begin
      ? await yesOrNo(`${text}是否另建一单？`, { yes: '另建一单', no: '更正本单' })
      : !(await confirm(`${text}是否更正本单？`))
    if (isNew === false) return true
    Object.assign(check, own)
    if (isNew && begin && (await unsent.putAside())) begin(found)
    return false
  }

  async function take(found: Partial<Texts>): Promise<void> {
    if (!(await isForThisOne(found))) return
    Object.assign(check, found)
    unsent.settle()
  }

  return { take, isForThisOne }
}
