import { isCertificateNumber } from '#blocks/form'
import { alert, callIn, type View } from '#platform'
import { type Ask, alertFailed, app, asText, readJson, writing } from '#requests'
import type routes from '.'

/** Tells the code to whoever opened the scanner, which has done its work with that. */
type Answer = (opener: View['opener'], code: string) => unknown

/** Type, text, file and other: only the text says anything here. */
const inFour: Answer = (opener, code) => callIn(opener, 'scaned', '', code, '', '')
const alone: Answer = (opener, code) => callIn(opener, 'scaned', code)

/** With the code 0 whoever checks a presence adds the task and the place from what it knows itself. */
const presence: Answer = (opener, result) =>
  alone(opener, JSON.stringify({ code: 0, task_guid: '', cp_guid: '', result, longitude: '', latitude: '' }))

/** How each opener hears of a code. Without an answer the scanner itself shows whose code it is. */
export const answers: Record<keyof typeof routes, Answer | undefined> = {
  'pages/barcode_scanm': undefined,
  'pages/barcode_scan': undefined,
  'pages/barcode_scan2': presence,
  'pages/barcode_scan_hegezheng': inFour,
  'pages/barcode_scan_imei': inFour,
  'pages/barcode_scan_public': (opener, code) => callIn(opener, 'scaned_public', '', code, '', ''),
  'pages/hege_scan': (opener, code) => callIn(opener, 'writeHegeNo', code),
  'pages/fw/barcode_scan': (opener, code) => callIn(opener, 'scanyzh', code),
  'pages/fyym/barcode_scan': inFour,
  'pages/qov/barcode_scan': alone,
  'pages/sy/barcode_scan': inFour,
  'sy/barcode_scan': inFour,
  'tzpages/barcode_scan': alone,
}

/** What has to be found out about a code before it is told. Without a result the scanner stays open for another one. */
export const readings: Partial<Record<string, (code: string, ask: Ask) => Promise<string | undefined>>> = {
  'pages/hege_scan': certificateNumberIn,
}

/** The number of the certificate whose code was read: a barcode is the number itself, other codes lead to it. */
async function certificateNumberIn(code: string, ask: Ask): Promise<string | undefined> {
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
