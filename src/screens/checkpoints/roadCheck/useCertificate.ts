import { confirm, yesOrNo } from '#platform'
import type { RoadCheck, Texts } from './record'
import type { UnsentCheck } from './useUnsentCheck'

type Take = (found: Partial<Texts>) => Promise<void>

/**
 * Fills a check from a certificate that was read or found. One lorry follows the other, and the form of the last one is
 * often still open: what was kept, photographed or signed for one certificate doesn't go on under another one without a
 * question. `begin` puts the next lorry's check in the place of this one, where this one can be put aside for it.
 */
export function useCertificate(
  check: RoadCheck,
  unsent: UnsentCheck,
  isStored: boolean,
  begin?: (found: Partial<Texts>) => void,
): Take {
  /** The number or plate by which the other certificate was found was typed over those of this check. */
  function withoutTyped(found: Partial<Texts>): Pick<Texts, 'quarantine_type' | 'quarantine_no' | 'truck_no'> {
    const own = unsent.lastKept()
    const { quarantine_type, quarantine_no } = check.quarantine_no.trim() === found.quarantine_no ? own : check
    const { truck_no } = check.truck_no === found.truck_no ? own : check
    return { quarantine_type, quarantine_no: quarantine_no.trim(), truck_no }
  }

  async function isForThisOne(found: Partial<Texts>): Promise<boolean> {
    const isBegun = isStored || unsent.isPutAside() || check.photos.taken.length || check.first_sign.image
    const own = withoutTyped(found)
    if (!isBegun || !own.quarantine_no || own.quarantine_no === found.quarantine_no) return true
    const text = `本单的检疫证号是${own.quarantine_no}，读到的是${found.quarantine_no || '无证号'}。`
    if (!begin) return confirm(`${text}是否更正本单？`)
    const isNext = await yesOrNo(`${text}是下一辆车吗？`, { yes: '是，新建检查', no: '否，更正本单' })
    if (isNext) {
      Object.assign(check, own)
      if (await unsent.putAside()) begin(found)
    }
    return isNext === false
  }

  return async found => {
    if (!(await isForThisOne(found))) return
    Object.assign(check, found)
    unsent.settle()
  }
}
