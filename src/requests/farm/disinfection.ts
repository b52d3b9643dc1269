import type { Envelope } from '../core/envelope'
import { pick } from '../core/operation'
import { parsed } from '../core/upload'
import { deletion, farmUpload, type ListedOfPen, recordTable, stored } from './parameters'

export interface DisinfectionRecord {
  /** The purchase of the disinfectant. */
  buy_id?: string
  colony_guid: string
  date: string
  xiaodu_drug: string
  xiaodu_amount: number | string
  xiaodu_unit: string
  xiaodu_method: string
  remark?: string
}

export const PostAddXiaodu = farmUpload('Kestrav/PostAddXiaodu', parsed<Envelope>(), (record: DisinfectionRecord) => ({
  ...pick(record, 'buy_id', 'colony_guid', 'date'),
  ...pick(record, 'xiaodu_drug', 'xiaodu_amount', 'xiaodu_unit', 'xiaodu_method', 'remark'),
}))

export interface ListedDisinfection extends DisinfectionRecord, ListedOfPen {}

export const GetListXiaodu = recordTable<ListedDisinfection>('Kestrav/GetListXiaodu')

export const GetModelXiaodu = stored('Kestrav/GetModelXiaodu', 'xiaodu_guid')

export const PostDeleteXiaodu = deletion('Kestrav/PostDeleteXiaodu', 'xiaodu_guid')
