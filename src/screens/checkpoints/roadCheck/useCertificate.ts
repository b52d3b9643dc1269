import { watch } from 'vue'
import { confirm, yesOrNo } from '#platform'
import type { RoadCheck, Texts } from './record'
import { isWholeNumber } from './rules'
import type { UnsentCheck } from './useUnsentCheck'

export type Certificate = ReturnType<typeof useCertificate>
/** What a certificate was looked for by. */
export type TypedBy = 'number' | 'plate'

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
  const isKept = (): boolean => isStored || unsent.isPutAside()
  const isBegun = (done: unknown[]): boolean => isKept() || done.some((value, place) => value !== preset[place])

  // A number that no server knows is typed, and belongs to this check once something is done under it.
  watch(work, (_, before) => {
    const own = unsent.lastKept()
    if (!isWholeNumber(own) || own.quarantine_no === check.quarantine_no || !isBegun(before)) unsent.settle()
  })

  /**
   * The number or plate by which the other certificate was found was typed over those of this check. A number that isn't
   * whole was given up for a scan, or wiped out for the next lorry.
   */
  function withoutTyped(found: Partial<Texts>): Pick<Texts, 'quarantine_type' | 'quarantine_no' | 'truck_no'> {
    const own = unsent.lastKept()
    const isOwnNumber = isWholeNumber(check) && check.quarantine_no.trim() !== found.quarantine_no?.trim()
    const { quarantine_type, quarantine_no } = isOwnNumber ? check : own
    const { truck_no } = check.truck_no === found.truck_no ? own : check
    return { quarantine_type, quarantine_no: quarantine_no.trim(), truck_no }
  }

  /** Where another check is meant, this one has its own number and plate back. */
  async function isForThisOne(found: Partial<Texts>): Promise<boolean> {
    const own = withoutTyped(found)
    const number = found.quarantine_no?.trim()
    if (!own.quarantine_no || own.quarantine_no === number) return true
    if (!isBegun(work()) || !(isKept() || isWholeNumber(own))) return true
    const text =
      number === undefined
        ? `本单的车牌号是${own.truck_no}，现在是${found.truck_no}。`
        : `本单的检疫证号是${own.quarantine_no}，现在是${number || '无证号'}。`
    const isNew = begin
      ? await yesOrNo(`${text}是否另建一单？`, { yes: '另建一单', no: '更正本单' })
      : !(await confirm(`${text}是否更正本单？`))
    if (isNew === false) return true
    Object.assign(check, own)
    if (isNew && begin && (await unsent.putAside())) begin(found)
    return false
  }

  /** Answers whether it was for this check. */
  async function take(found: Partial<Texts>): Promise<boolean> {
    if (!(await isForThisOne(found))) return false
    Object.assign(check, found)
    unsent.settle()
    return true
  }

  /**
   * The same for the number or plate that was typed, where no certificate has come for it. A stored check is left alone:
   * its number is changed by typing, too.
   */
  async function takeTyped(by: TypedBy): Promise<boolean> {
    if (isStored) return false
    const own = unsent.lastKept()
    if (!isWholeNumber(check) && isWholeNumber(own) && isBegun(work())) check.quarantine_no = own.quarantine_no
    const { quarantine_type, quarantine_no, truck_no } = check
    const plate = truck_no !== own.truck_no && { truck_no }
    if (isWholeNumber(check) && quarantine_no.trim() !== own.quarantine_no.trim())
      return take({ quarantine_type, quarantine_no, ...plate })
    return by === 'number' || !own.truck_no || !plate || take(plate)
  }

  return { take, takeTyped }
}
