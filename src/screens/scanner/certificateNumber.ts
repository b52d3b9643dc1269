import { isCertificateNumber } from '#blocks/form'
import { alert } from '#platform'
import { type Ask, alertFailed, app, asText, readJson, writing } from '#requests'

/** The number of the certificate whose code was read: a barcode is the number itself, other codes lead to it. */
export async function certificateNumberIn(code: string, ask: Ask): Promise<string | undefined> {
  if (isCertificateNumber(code)) return code
  let holder = readJson<{ jianyi_info?: app.ScannedCertificate }>(code)
  if (/^https?:/i.test(code)) {
    holder = await ask(app.GetWebRecognizeResult, [code], { ...writing, failed: alertFailed })
    if (!holder) return undefined
  }
  const number = asText(holder?.jianyi_info?.hege_no).trim()
  if (isCertificateNumber(number)) return number
  void alert('无法识别此检疫合格证！')
  return undefined
}
