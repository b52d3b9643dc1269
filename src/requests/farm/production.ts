import type { Envelope } from '../core/envelope'
import { pick, post, quickGet } from '../core/operation'
import { farm, farmDeletion, type Listed, type RecordFilter, type RecordPage, recordPage } from './parameters'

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

export const PostAddProduct = post<(record: ProductionRecord) => Envelope>('Kestrav/PostAddProduct', record => ({
  iswx: 0,
  ...farm(),
  ...pick(record, 'product_guid', 'colony_guid', 'from_tbname', 'date'),
  ...pick(record, 'birth_num', 'import_num', 'export_num', 'dead_num', 'remark', 'st_remark'),
}))

export interface ListedProduction extends ProductionRecord, Listed {
  colony_name: string
}

export const GetListProduct = quickGet<
  (...filter: [...RecordFilter, colony_guid?: string]) => RecordPage<ListedProduction>
>('Kestrav/GetListProduct', (pagesize, pageindex, startdate, enddate, farm_guid, loginfo, colony_guid) => ({
  ...recordPage(pagesize, pageindex, startdate, enddate, farm_guid, loginfo),
  colony_guid,
}))

/** Whether a record may still be changed or deleted. */
export const GetCheckProduct = quickGet<(product_guid: string) => unknown>('Kestrav/GetCheckProduct', product_guid => ({
  ...farm(),
  product_guid,
}))

export const PostDeleteProduct = farmDeletion('Kestrav/PostDeleteProduct', 'product_guid')
