import type { Envelope } from '../core/envelope'
import { get, identity, pick, quickGet } from '../core/operation'
import { getState } from '../core/session'
import { type Amount, type Id, manureUpload, type Place } from './sending'

// The way of manure out of a farm and onto the fields.

/** The volume of a farm's temporary pool, which no outstock may exceed. */
export const GetOutstockLimit = get<{ value?: Amount | null } | null>('Base/GetOutstockLimit', { seconds: 20 }).by(
  (utype_id: string) => ({ flag: 'fout', utype_id }),
)

/** The ways in which manure leaves a farm. */
export const getckfs = get<{ value: Id; text: string }[]>('Base/GetChoise', { seconds: 20 }).by(() => ({
  rolecode: getState().rolecode,
  parentid: 66,
}))

export const GetCpInfoByQR = get<Envelope & { cpinfo?: { cp_guid: string; cp_name: string } }>(
  'Counterpart/GetCpInfoByQR',
  { seconds: 20 },
).by((doc_sn: string) => ({ doc_sn }))

export interface SentOutstock extends Place {
  farm_id: string
  /** 1 by the farm itself, 2 by a plant's driver, who also names plant, truck and himself. */
  handle_type: 1 | 2
  handler_id?: string
  truck_id?: Id
  driver_id?: string
  export_date: string
  export_type: string
  export_amount: string
  remark: string
  poo_type: string
}

export const PostAddFarmOutstock = manureUpload('//api/Inout/PostAddFarmOutstock', (record: SentOutstock) => ({
  farm_id: record.farm_id,
  ...identity(),
  outstock_id: 0,
  ...pick(record, 'longitude', 'latitude', 'handle_type', 'handler_id', 'truck_id', 'driver_id'),
  ...pick(record, 'export_date', 'export_type', 'export_amount'),
  note: record.remark,
  del_file_ids: 0,
  poo_type: record.poo_type,
}))

export interface Product {
  product_type: Id
  product_type_name: string
  stock_num: Amount
}

export const GetHandlerStock = quickGet<Product[]>('Base/GetHandlerStock').by((handler_id: string) => ({ handler_id }))

export interface SentReturn extends Place {
  /** 1 a farm, which names an outstock; 2 a plant, which names a product and how much of it. */
  outstock_from: 1 | 2
  outstock_id: Id
  product_type: string
  product_amount: string
  instock_date: string
  planter_id: Id
  back_area: string
  remark: string
}

export const PostAddPlanterInstock = manureUpload('//api/Inout/PostAddPlanterInstock', (record: SentReturn) => ({
  ...identity(),
  instock_id: 0,
  ...pick(record, 'outstock_id', 'longitude', 'latitude', 'outstock_from', 'instock_date', 'planter_id', 'back_area'),
  note: record.remark,
  ...pick(record, 'product_type', 'product_amount'),
  del_file_ids: 0,
}))
