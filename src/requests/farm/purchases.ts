import type { Envelope } from '../core/envelope'
import { change, get, pick, quickGet, textOnly, workingArea } from '../core/operation'
import { getState } from '../core/session'
import { parsed } from '../core/upload'
import { farmUpload, type Listed, type RecordPage } from './parameters'
import type { FarmPhoto } from './profile'

interface Purchase {
  goods_type: string
  goods_name: string
  goods_unit: string
  single_price: number | string
  buy_num: number | string
  total_price: number | string
  occur_date: string
  agency: string
}

export interface PurchaseRecord extends Purchase {
  /** Empty for a new purchase; the stocked one when stock is topped up. */
  buy_id?: string
  /** 1 for animals brought in, which alone have the four fields below. */
  buy_type?: string
  health_condition?: string
  isolation_date?: string
  cert_no?: string
  check_res?: string
  /** The vaccine delivery that this purchase books. */
  OutDid?: string
  del_file_ids?: string
  colony_guid?: string
  /** The feed dealer's delivery that this purchase books. */
  ck_guid?: string
  /** What a premix is called. */
  udefinename?: string
}

export interface SentPurchase extends PurchaseRecord {
  /** It tops up what the store holds of `buy_id`. */
  restocks?: boolean
}

export const PostAddPurchase = farmUpload(
  'Kestrav/PostAddPurchase',
  parsed<Envelope>(),
  (record: SentPurchase, upload_photo_count) => ({
    ...pick(record, 'buy_id', 'buy_type', 'OutDid', 'goods_type', 'goods_unit', 'goods_name'),
    ...pick(record, 'single_price', 'buy_num', 'total_price', 'occur_date', 'agency'),
    ...pick(record, 'health_condition', 'isolation_date', 'cert_no', 'check_res', 'del_file_ids'),
    upload_photo_count,
    ...pick(record, 'colony_guid', 'ck_guid', 'udefinename'),
    // Otherwise it would look like a correction of the same purchase.
    ...(record.restocks && { restock: 1 }),
  }),
)

export interface ListedPurchase extends Purchase, Listed {
  buy_id: string
  farm_guid: string
  stock_left: number | string
}

const appflag = 'vandu'

export const GetPurchaseList = quickGet<RecordPage<ListedPurchase>>('Kestrav/GetPurchaseList').by(
  (
    goods_type?: string,
    PageSize?: number,
    PageIndex?: number,
    startdate?: string,
    enddate?: string,
    searchtxt?: string,
    farm_guid?: string,
  ) => ({ farm_guid, area_id: workingArea(), appflag, searchtxt, goods_type, PageSize, PageIndex, startdate, enddate }),
)

export interface StoredPurchase extends PurchaseRecord {
  photo_list: FarmPhoto[]
}

export const GetPurchaseDetail = get<StoredPurchase>('Kestrav/GetPurchaseDetail').by((buy_id: string) => ({
  appflag,
  buy_id,
}))

export const GetDelPurchase = change('Kestrav/GetDelPurchase').by((buy_id: string) => ({ appflag, buy_id }))

/** What is left of a purchase. */
export interface StockItem {
  buy_id: string
  goods_name: string
  goods_unit: string
  stock_left: number | string
  single_price: number | string
}

export const GetPurchaseItem = get<StockItem[]>('Kestrav/GetPurchaseItem', { failure: textOnly }).byAnyone(
  (goods_type: string) => ({ farm_guid: getState().farm_guid, goods_type }),
)
