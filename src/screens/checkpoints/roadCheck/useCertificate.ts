import { watch } from 'vue'
import { isForAnother } from '#blocks/form'
import { pick } from '#requests'
import { ON_PAPER } from './consignment'
import { LINES, LOAD } from './fields'
import { copyOf, type RoadCheck, type Texts, type Wanted } from './record'
import { isWholeNumber } from './rules'
import type { Coming, UnsentCheck } from './useUnsentCheck'

export type Certificate = ReturnType<typeof useCertificate>
/** What a certificate was looked for by. */
export type TypedBy = 'number' | 'plate'

const CERTIFIED: string[] = [...LOAD.map(({ name }) => name), ...ON_PAPER]

const NAMED_BY = ['quarantine_type', 'quarantine_no', 'truck_no'] as const

/** What the certificate only supposes until the officer has counted. */
const COUNTED = ['jiance_num', 'fangxing_num'] as const

/** What no certificate tells. */
const JUDGED: (keyof Texts)[] = [
  ...LINES.flatMap(({ name }) => (CERTIFIED.includes(name) ? [] : [name])),
  ...(['result_zhengwu', 'result_xianchang', 'result_fangxing', 'is_biaoshi', 'zddwyqqk', 'remark'] as const),
  ...(['ddd_name', 'daoda_name'] as const),
]

/**
 * Fills a check from a certificate that was read or found. One lorry follows the other, and the form of the last one is
 * often still open: what was kept, photographed, judged or signed for one certificate doesn't go on under another one
 * without a question. `begin` puts the next lorry's check in the place of this one, where this one can be put aside for it.
 */
export function useCertificate(
  check: RoadCheck,
  wanted: Wanted,
  unsent: UnsentCheck,
  isStored: boolean,
  begin?: (keyguid: string | undefined, coming: Coming) => void,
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

  /** What a certificate has told, and nobody could see or has changed since, isn't true of another one. */
  function withdraw(): void {
    const told = ON_PAPER.filter(name => !wanted.extended || check[name] === check.told[name])
    Object.assign(check, pick(unsent.anew, ...told))
  }

  /** Back at the number of the certificate, all that it has told is there again. */
  function typeNumber(number: string): void {
    unsent.remember()
    const own = unsent.lastKept()
    const isOwn = (): boolean => !isWholeNumber(own) || own.quarantine_no.trim() === check.quarantine_no.trim()
    const wasOwn = isOwn()
    check.quarantine_no = number
    if (wasOwn && !isOwn()) withdraw()
    else if (!wasOwn && isOwn()) Object.assign(check, pick(own, ...ON_PAPER))
  }

  /** Where another check is meant, this one is again what it was before anything was typed for that. */
  async function isForThisOne(found: Partial<Texts>, coming: Coming = 'open'): Promise<boolean> {
    const { own, next } = unsent.withoutTyped(found)
    const [ownNumber, number] = [own.quarantine_no.trim(), found.quarantine_no?.trim()]
    if (!ownNumber || ownNumber === number) return true
    if (!isBegun(work()) || !(isKept() || isWholeNumber(own))) return true
    const text =
      number === undefined
        ? `本单的车牌号是${own.truck_no}，现在是${found.truck_no}。`
        : `本单的检疫证号是${ownNumber}，现在是${number || '无证号'}。`
    const isNew = await isForAnother(text, !!begin)
    if (isNew === false) return true
    if (isNew && begin) {
      const typed = copyOf(check)
      Object.assign(check, own)
      if (await unsent.putAside()) {
        begin(unsent.handOver(found, next), coming)
        return false
      }
      Object.assign(check, typed)
    }
    // Where all of another lorry was typed, it stays, and the question comes back before it is sent.
    if (!unsent.isOverwritten()) Object.assign(check, pick(own, ...NAMED_BY, ...ON_PAPER))
    return false
  }

  /** The same for what was typed, which is this check's from now on. */
  async function isTypedForThisOne(typed: Partial<Texts>, coming?: Coming): Promise<boolean> {
    unsent.remember()
    const isForThis = await isForThisOne(typed, coming)
    if (isForThis) unsent.settle()
    return isForThis
  }

  async function take(found: Partial<Texts>): Promise<void> {
    unsent.remember()
    if (!(await isForThisOne(found))) return
    const { quarantine_no, truck_no } = check
    const isSame = found.quarantine_no?.trim() === quarantine_no.trim()
    const own = unsent.lastKept()
    const isOwn = !isWholeNumber(own) || own.quarantine_no.trim() === found.quarantine_no?.trim()
    const counted = COUNTED.filter(name => isOwn && wanted.extended && check[name] && check[name] !== check.told[name])
    if (!isSame) withdraw()
    if (!isSame && truck_no === check.told.truck_no) check.truck_no = ''
    // A plate that was typed to find the certificate isn't known from there.
    const told = found.truck_no === truck_no ? { ...found, truck_no: '' } : found
    Object.assign(check, found, pick(check, ...counted), { told: isSame ? { ...check.told, ...told } : told })
    unsent.settle()
  }

  /**
   * Finds out whether the number or plate that was typed is for this check, where no certificate has come for it. A stored
   * check is left alone: its number is changed by typing, too.
   */
  async function takeTyped(by: TypedBy): Promise<void> {
    if (isStored) return
    const own = unsent.lastKept()
    if (!isWholeNumber(check) && isWholeNumber(own) && isBegun(work())) check.quarantine_no = own.quarantine_no
    const { quarantine_type, quarantine_no, truck_no } = check
    const plate = truck_no !== own.truck_no && { truck_no }
    if (isWholeNumber(check) && quarantine_no.trim() !== own.quarantine_no.trim())
      await isTypedForThisOne({ quarantine_type, quarantine_no, ...plate })
    else if (by === 'plate' && own.truck_no && plate) await isTypedForThisOne(plate)
  }

  /** Before the check goes out, or is put aside: whether it still is the one that was begun. */
  async function isStillThisOne(coming?: Coming): Promise<boolean> {
    const { quarantine_type, quarantine_no, truck_no } = check
    if (isStored || !isWholeNumber(check) || !unsent.isOverwritten()) return true
    return isTypedForThisOne({ quarantine_type, quarantine_no, truck_no }, coming)
  }

  return { typeNumber, take, takeTyped, isStillThisOne }
}
