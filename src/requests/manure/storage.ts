import type { Code } from '../core/codes'
import type { Envelope } from '../core/envelope'
import { identity, pick, post, quickGet } from '../core/operation'
import { type Amount, type Id, type ManurePhoto, manureUpload } from './sending'

/** Collected manure that a processing plant has taken into store. */
export interface StorageIn {
  handler_id: Id
  handler_name: string
  /** The collections that went in, with commas between them. */
  from_ids: Id
  /** What they weigh together. */
  from_amount?: Amount | null
  ruku_amount: Amount
  poo_type: string
  chepai_no: string
  device_id: Id
  device_name: string
  ruku_date: string
  remark: string
  shouji_status?: Code
  /** Up to 0 the record may be changed. */
  audit_status: Code
  audit_statusname: string
  photo_list: ManurePhoto[]
}

const storageIn = (path: string) => quickGet<StorageIn>(path).by((ruku_id: Id) => ({ ruku_id }))

export const GetFecesRuku = storageIn('//api/fecesruku/getfecesruku')
export const GetFecesRukuForForm = storageIn('fecesruku/getfecesruku')

export const AUDIT = { pass: 0, return: 1, revoke: 2 } as const

export const PostAudit = post<Envelope>('//api/FecesRuku/PostAudit', { seconds: 10, json: true }).by(
  (ruku_id: Id, audit_reason: string, type: number) => ({ ruku_id, audit_reason, type }),
)

type Entered =
  'handler_id' | 'device_id' | 'ruku_date' | 'from_ids' | 'ruku_amount' | 'remark' | 'poo_type' | 'chepai_no'

export type SentStorageIn = Pick<StorageIn, Entered> & { ruku_id: Id; del_file_ids: string }

export const PostEditRuku = manureUpload('//api/fecesruku/posteditruku', (record: SentStorageIn) => ({
  ...identity(),
  ...pick(record, 'handler_id', 'ruku_id', 'device_id', 'ruku_date', 'from_ids', 'ruku_amount'),
  ...pick(record, 'remark', 'poo_type', 'chepai_no'),
  param_action: 'submit',
  del_file_ids: record.del_file_ids,
}))
