import { get, post } from '../core/operation'
import { byKeywords, pages } from './stock'

export const GetPdtMaker = pages('GetPdtMaker').by(byKeywords)

/** The vaccines against a kind of disease. */
export const GetMyYm = pages('GetMyYm').by((PageSize: number, PageIndex: number, ymtype?: string, ymname?: string) => ({
  PageSize,
  PageIndex,
  ymtype,
  ymname,
}))

/** What is known of a product by its QR code. */
export const GetEwmInfo = get('AppYm/GetEwmInfo').with((ewm: string) => ({ ewm }))

/** The package sizes registered under an approval number. */
export const GetYmSpecByPzwh = get('AppYm/GetYmSpecByPzwh').with((pzwh: string) => ({ pzwh }))

export const SaveYmSpec = post('AppYm/SaveYmSpec').with((size: Record<string, unknown>) => size)
