import { scanCode } from '#blocks/pickers'
import { alert, toast, useView } from '#platform'
import {
  alertOnSite,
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
import type { Texts } from './record'
import { isWholeNumber, isWholePlate } from './rules'
import type { Certificate } from './useCertificate'

export type Lookups = Record<'byNumber' | 'byPlate' | 'parse' | 'scan', () => unknown>

/** The four ways in which a check gets its consignment from the certificate. */
export function useLookups(
  check: Texts,
  { take, isForThisOne }: Certificate,
  { gljcz_guid = '', hasDraft }: { gljcz_guid?: string; hasDraft: boolean },
): Lookups {
  const view = useView()
  const ask = useNewestAsk()
  const number = (): string => check.quarantine_no.trim()

  /** Only a check that its draft brings back can be left, and not under the number that was typed for the next lorry. */
  async function failed(reason: string): Promise<void> {
    await alertOnSite(reason)
    const { quarantine_type, quarantine_no } = check
    if (hasDraft && (!isWholeNumber(check) || (await isForThisOne({ quarantine_type, quarantine_no })))) view.close()
  }
  const usual: Policy = { failed, relogin: LOGGED_OUT_SHORT }

  async function search(jyzh: string, type: string, plate: string): Promise<void> {
    const found = await ask(app_qov.GetJYInfoByJYZHOrCPH, ['glfy', jyzh, plate, gljcz_guid, type], usual)
    if (!found) return
    if (!found.quarantine_no) return toast('未检索到相应值！')
    toast('检索成功！')
    await take(fromSearch(found))
  }

  const fill = (reply?: Envelope<app_qov.ReadCertificate>): unknown =>
    reply?.result && codeOf(reply.status) === 1 && take(fromCertificate(reply.result))

  return {
    byNumber: () =>
      isWholeNumber(check) ? search(number(), check.quarantine_type, '') : alert('请正确填写检疫证号后再检索!'),
    byPlate: () => (isWholePlate(check) ? search('', '', check.truck_no) : alert('请输入正确的车牌号后再检索！')),
    async parse() {
      if (!isWholeNumber(check)) return alert('请正确填写检疫证号后再解析!')
      // Certificates are read without a login, and an unreadable one may come with any status.
      const policy: Policy = { ...usual, wait: '解析中...', lost: reply => reply === null, isRefusal: unlessDone }
      return fill(await ask(app_qov.GetJymx, [number(), check.quarantine_type], policy))
    },
    scan: () =>
      scanCode(view, async code => fill(await ask(app_qov.GetJymx1, [code], { failed, lost: whenStatus(-9) }))),
  }
}
