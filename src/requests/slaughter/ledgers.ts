import { quickGet } from '../core/onSiteOperation'
import { ofPlant } from './parameters'

const ledger = (action: string) =>
  quickGet<(PageSize?: number, PageIndex?: number, startdate?: string, enddate?: string) => unknown>(
    `TZChart/${action}`,
    ofPlant('PageSize', 'PageIndex', 'startdate', 'enddate'),
  )

/** Entries. */
export const GetZhangJC = ledger('GetZhangJC')

/** Clenbuterol tests. */
export const GetZhangSRJ = ledger('GetZhangSRJ')

/** Slaughter and meat inspection. */
export const GetZhangRP = ledger('GetZhangRP')

/** Exits. */
export const GetZhangCC = ledger('GetZhangCC')

/** Harmless disposal. */
export const GetZhangCL = ledger('GetZhangCL')
