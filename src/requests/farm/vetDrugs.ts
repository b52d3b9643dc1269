import type { Envelope } from '../core/envelope'
import { pick } from '../core/operation'
import { parsed } from '../core/upload'
import { deletion, farmUpload, type ListedOfPen, recordTable, stored } from './parameters'

export interface VetDrugRecord {
  /** The purchase from whose stock the drug is taken. */
  buy_id?: string
  drug_guid?: string
  colony_guid: string
  date: string
  drug_good_name: string
  feed_amount: number | string
  feed_unit: string
  feed_method: string
  factory_name?: string
  batch_no?: string
  del_file_ids?: string
}

export const PostAddDrugfeed = farmUpload(
  'Kestrav/PostAddDrugfeed_v134',
  parsed<Envelope>(),
  (record: VetDrugRecord) => ({
    ...pick(record, 'buy_id', 'drug_guid', 'colony_guid', 'date', 'drug_good_name'),
    ...pick(record, 'feed_amount', 'feed_unit', 'feed_method', 'factory_name', 'batch_no', 'del_file_ids'),
  }),
)

export interface ListedVetDrug extends VetDrugRecord, ListedOfPen {}

export const GetListDrugfeed = recordTable<ListedVetDrug>('Kestrav/GetListDrugfeed')

export const GetModelDrugfeed = stored('Kestrav/GetModelDrugfeed', 'drug_guid')

export const PostDeleteDrugfeed = deletion('Kestrav/PostDeleteDrugfeed', 'drug_guid')
