import { scanCode } from '#blocks/pickers'
import { alert, toast, useView } from '#platform'
import {
  alertOnSite,
  alertRefusal,
  app_qov,
  codeOf,
  type Envelope,
  LOGGED_OUT_SHORT,
  type Policy,
  unlessDone,
  useNewestAsk,
  whenStatus,
} from '#requests'
import { fromCertificate, fromSearch } from './consignment'
import { type RoadCheck, take } from './record'
import { isWholeNumber, isWholePlate } from './rules'

const READING = '解析中...'

export type Lookups = Record<'byNumber' | 'byPlate' | 'parse' | 'scan', () => unknown>

/** The four ways in which a check gets its consignment from the certificate. */
export function useLookups(check: RoadCheck, gljcz_guid = ''): Lookups {
  const view = useView()
  const ask = useNewestAsk()
  const number = (): string => check.quarantine_no.trim()

  // The consignment can be typed, too; a signature would have to be given anew if the check closed.
  const failed = alertOnSite
  // What is typed meanwhile would be replaced by the answer.
  const usual: Policy = { wait: '', failed, relogin: LOGGED_OUT_SHORT }

  async function search(jyzh: string, type: string, plate: string): Promise<void> {
    const found = await ask(app_qov.GetJYInfoByJYZHOrCPH, ['glfy', jyzh, plate, gljcz_guid, type], usual)
    if (!found) return
    toast(found.quarantine_no ? '检索成功！' : '未检索到相应值！')
    // While its trip lasts, a word stands in place of the number.
    const known = jyzh || (String(found.from_id) === check.from_id ? check.quarantine_no : '')
    const quarantine_no = found.quarantine_no === 'xc_no_end' ? known : found.quarantine_no
    if (found.quarantine_no) take(check, fromSearch({ ...found, quarantine_no }))
  }

  const fill = (reply?: Envelope<app_qov.ReadCertificate>): unknown =>
    reply?.result && codeOf(reply.status) === 1 && take(check, fromCertificate(reply.result))

  return {
    byNumber: () =>
      isWholeNumber(check) ? search(number(), check.quarantine_type, '') : alert('请正确填写检疫证号后再检索!'),
    byPlate: () => (isWholePlate(check) ? search('', '', check.truck_no) : alert('请输入正确的车牌号后再检索！')),
    async parse() {
      if (!isWholeNumber(check)) return alert('请正确填写检疫证号后再解析!')
      // Certificates are read without a login, and an unreadable one may come with any status.
      const policy: Policy = {
        ...usual,
        wait: READING,
        lost: reply => reply === null,
        isRefusal: unlessDone,
        refused: alertRefusal,
      }
      return fill(await ask(app_qov.GetJymx, [number(), check.quarantine_type], policy))
    },
    scan: () =>
      scanCode(view, async code =>
        fill(await ask(app_qov.GetJymx1, [code], { wait: READING, failed, lost: whenStatus(-9) })),
      ),
  }
}
