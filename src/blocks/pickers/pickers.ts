import { isAddress, storage, type View } from '#platform'
import { picker } from './picker'

// What fields of any subject ask another screen for.

declare module '#platform' {
  interface Answers {
    /** The code; some scanners tell its type before it, and two empty texts after. */
    scaned(...told: string[]): unknown
    scaned_public(type: string, code: string, file: string, other: string): unknown
    writeHegeNo(code: string): unknown
    scanyzh(code: string): unknown
    setJC(province: string): unknown
    hideQuery1(): unknown
    /** The signed area, and `Signed` as JSON. */
    set_qm(area_elem: string | undefined, signed: string): unknown
  }
}

export const scanCode = (view: View, heard: (code: string) => unknown): Promise<unknown> =>
  picker('pages/qov/barcode_scan', 'scaned')(view, {}, heard)

export const PROVINCES = '京津冀晋蒙辽吉黑沪苏浙皖闽赣鲁豫鄂湘粤桂琼渝川贵云藏陕甘青宁新'

/** The character with which a plate begins. */
export const pickProvince = (view: View, heard: (province: string) => unknown): Promise<unknown> =>
  picker('pages/choose_province', 'setJC', { overlay: true })(view, {}, heard)

interface Signed {
  imgdata: string
  sign_time?: string
}

/** Asks for a signature, on the pad that the region has named. */
export function takeSignature(view: View, title: string, heard: (signed: Signed) => unknown): Promise<unknown> {
  const named = storage.get('$Kestrav_qinmingPage')
  const pad = picker(isAddress(named) ? named : 'maobi', 'set_qm')
  return pad(view, { title }, (_area, signed) => heard(JSON.parse(signed)))
}
