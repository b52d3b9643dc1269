import { get, post } from '../core/operation'
import { pages } from './stock'

export const GetPdtMaker = pages<unknown, [keywords?: string]>('GetPdtMaker', ['keywords'])

/** The vaccines against a kind of disease. */
export const GetMyYm = pages<unknown, [ymtype?: string, ymname?: string]>('GetMyYm', ['ymtype', 'ymname'])

/** What is known of a product by its QR code. */
export const GetEwmInfo = get<(ewm: string) => unknown>('AppYm/GetEwmInfo', ewm => ({ ewm }))

/** The package sizes registered under an approval number. */
export const GetYmSpecByPzwh = get<(pzwh: string) => unknown>('AppYm/GetYmSpecByPzwh', pzwh => ({ pzwh }))

export const SaveYmSpec = post<(size: Record<string, unknown>) => unknown>('AppYm/SaveYmSpec', size => size)
