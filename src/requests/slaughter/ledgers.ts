import { quickGet } from '../core/onSiteOperation'
import { userAndArea } from '../core/operation'
import { page } from '../core/page'
import { plant } from './parameters'

const ledger = (action: string) =>
  quickGet<(PageSize?: number, PageIndex?: number, startdate?: string, enddate?: string) => unknown>(
    `TZChart/${action}`,
    (PageSize, PageIndex, startdate, enddate) => ({
      ...userAndArea(),
      ...page({ PageIndex, PageSize }),
      startdate,
      enddate,
      cp_guid: plant(),
    }),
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
