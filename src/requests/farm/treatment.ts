import type { Envelope } from '../core/envelope'
import { pick } from '../core/operation'
import { storedByStatus } from '../core/storedByStatus'
import { parsed } from '../core/upload'
import { deletion, farmUpload, type ListedOfPen, recordTable, stored } from './parameters'

interface Treatment {
  colony_guid: string
  date: string
  ill_name: string
  ill_num: number | string
  zhenliao_person: string
  cure_result: string
  ernos?: string
}

export interface TreatmentRecord extends Treatment {
  drug_name: string
  cure_method: string
}

export interface GivenDrug {
  /** The purchase from which it is taken, on farms that keep stock. */
  buy_id: string
  drug_name: string
  amount: string
  unit: string
  cure_method: string
}

export interface DetailedTreatmentRecord extends Treatment {
  /** A list of `GivenDrug`, as JSON. */
  drug_detail: string
  /** Empty for a new record. */
  zhenliao_guid?: string
}

export const PostAddZhenliao = farmUpload('Kestrav/PostAddZhenliao', storedByStatus, (record: TreatmentRecord) => ({
  ...pick(record, 'colony_guid', 'date', 'ill_name', 'ill_num', 'zhenliao_person'),
  ...pick(record, 'drug_name', 'cure_method', 'cure_result', 'ernos'),
}))

export const PostAddZhenliao_0110 = farmUpload(
  'Kestrav/PostAddZhenliao_0110',
  parsed<Envelope>(),
  (record: DetailedTreatmentRecord) => ({
    ...pick(record, 'colony_guid', 'date', 'ill_name', 'ill_num', 'zhenliao_person'),
    ...pick(record, 'drug_detail', 'cure_result', 'ernos', 'zhenliao_guid'),
  }),
)

export interface ListedTreatment extends TreatmentRecord, ListedOfPen {}

export const GetListZhenliao = recordTable<ListedTreatment>('Kestrav/GetListZhenliao')

export const GetModelZhenliao = stored('Kestrav/GetModelZhenliao', 'zhenliao_guid')

export const PostDeleteZhenliao = deletion('Kestrav/PostDeleteZhenliao', 'zhenliao_guid')
