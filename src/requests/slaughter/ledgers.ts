import { quickGet } from '../core/onSiteOperation'
import { area } from '../core/operation'
import { plant } from './parameters'

const ledger = (action: string) =>
  quickGet(`TZChart/${action}`).by((PageSize?: number, PageIndex?: number, startdate?: string, enddate?: string) => ({
    ...area(),
    PageIndex,
    PageSize,
    startdate,
    enddate,
    cp_guid: plant(),
  }))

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
