import { callIn, type View } from '#platform'

/** Tells the code to whoever opened the scanner, which has done its work with that. */
type Answer = (opener: View | undefined, code: string) => unknown

const tell =
  (name: string, values = (code: string): unknown[] => [code]): Answer =>
  (opener, code) =>
    callIn(opener, name, ...values(code))

/** Type, text, file and other: only the text says anything here. */
const four = (code: string): unknown[] => ['', code, '', '']

/** With the code 0 whoever checks a presence adds the task and the place from what it knows itself. */
const presence = (result: string): unknown[] => [
  JSON.stringify({ code: 0, task_guid: '', cp_guid: '', result, longitude: '', latitude: '' }),
]

/** How each opener hears of a code. Without an answer the scanner itself shows whose code it is. */
export const answers: Record<string, Answer | undefined> = {
  'pages/barcode_scanm': undefined,
  'pages/barcode_scan2': tell('scaned', presence),
  'pages/barcode_scan_hegezheng': tell('scaned', four),
  'pages/barcode_scan_imei': tell('scaned', four),
  'pages/barcode_scan_public': tell('scaned_public', four),
  'pages/hege_scan': tell('writeHegeNo'),
  'pages/fw/barcode_scan': tell('scanyzh'),
  'pages/fyym/barcode_scan': tell('scaned', four),
  'pages/qov/barcode_scan': tell('scaned'),
  'pages/sy/barcode_scan': tell('scaned', four),
  'sy/barcode_scan': tell('scaned', four),
  'tzpages/barcode_scan': tell('scaned'),
}
