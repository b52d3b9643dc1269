import type { Envelope } from '../core/envelope'
import { quickGet } from '../core/operation'
import { getState } from '../core/session'
import type { Page } from './stock'

/** A farm in the officer's area. */
export interface FarmRow {
  cp_guid: string
  cp_name: string
  my_date?: string
  /** Whatever else the columns name. */
  [field: string]: string | number | null | undefined
}

export interface FarmColumn {
  field: string
  title: string
}

/** The server also says which columns the table has. */
export interface FarmPage extends Page<FarmRow> {
  title: FarmColumn[]
}

export const GetMain = quickGet<Envelope<FarmPage>>('AppYm/GetMain').by(
  (pageSize: number, pageIndex: number, shname?: string, orderby?: string) => ({
    pageSize,
    pageIndex,
    orderby,
    areaid: getState().area_id,
    shname,
  }),
)

/** One kind of animal in one immunisation. */
export interface LedgerRow {
  ym_sid: number
  row_index: number
  my_date: string
  cp_name: string
  anm_type: string
  anm_qty: number
  ym_qty: number
}

/** The sums are those of all pages. */
export interface Ledger {
  PageCount: number
  totalPage?: number
  anm_qty_sum: number
  ym_qty_sum: number
  data?: LedgerRow[]
}

export const GetYmByCpguid = quickGet<Ledger>('AppYm/GetYmByCpguid').by(
  (
    PageSize: number,
    PageIndex: number,
    cp_guid: string,
    begindate?: string,
    enddate?: string,
    anm_type_id?: string,
  ) => ({ PageSize, PageIndex, cp_guid, begindate, enddate, anm_type_id }),
)

/** The same for a holder who is known by name and town only. */
export const GetYmByCpguid_jysb = quickGet<Ledger>('AppYm/GetYmByCpguid').by(
  (
    PageSize: number,
    PageIndex: number,
    yzhname: string,
    town: string,
    begindate?: string,
    enddate?: string,
    anm_type_id?: string,
  ) => ({ PageSize, PageIndex, yzhname, town, begindate, enddate, anm_type_id }),
)

/** The kinds of animals are in the first table. */
export const GetAnmType = quickGet<{ resultTable: { anm_type_id: string; anm_type: string }[][] }>(
  'AppYm/GetAnmType',
).with()
