import type { Envelope } from '../core/envelope'
import { pick, post, quickGet } from '../core/operation'
import { farm, farmDeletion, type ListedOfPen, recordTableBy } from './parameters'

export interface ProductionRecord {
  /** Empty for a new record. */
  product_guid?: string
  colony_guid: string
  /** Sows or fattening pigs, on pig farms only. */
  from_tbname?: string
  date: string
  birth_num: number | string
  import_num: number | string
  export_num: number | string
  dead_num: number | string
  /** Why animals were moved out. */
  remark: string
  /** Where the dead ones went. */
  st_remark: string
}

export const PostAddProduct = post<Envelope>('Kestrav/PostAddProduct').with((record: ProductionRecord) => ({
  iswx: 0,
  ...farm(),
  ...pick(record, 'product_guid', 'colony_guid', 'from_tbname', 'date'),
  ...pick(record, 'birth_num', 'import_num', 'export_num', 'dead_num', 'remark', 'st_remark'),
}))

export interface ListedProduction extends ProductionRecord, ListedOfPen {}

export const GetListProduct = recordTableBy<ListedProduction>('colony_guid', 'Kestrav/GetListProduct')

/** Whether a record may still be changed or deleted. */
export const GetCheckProduct = quickGet('Kestrav/GetCheckProduct').with((product_guid: string) => ({
  ...farm(),
  product_guid,
}))

export const PostDeleteProduct = farmDeletion('Kestrav/PostDeleteProduct', 'product_guid')
