import type { Envelope, Sparse } from '../core/envelope'
import { identity, pick, quickGet } from '../core/operation'
import type { StoredPhoto } from '../core/photos'
import { type Pictures, parsed, sizedKey, upload } from '../core/upload'
import type { CheckHeader } from './checkTables'
import { type CheckSignatures, signatures } from './signatures'

/** A state check as the server keeps it. Signatures are paths below the business server. */
export interface StoredStateCheck
  extends CheckHeader,
    Sparse<Record<'task_name' | 'note' | 'cp_sign' | 'check_sign1' | 'check_sign2', string>> {
  to_state?: number | string | null
  photos: StoredPhoto[]
}

export const GetChgStateTaskDetail = quickGet<StoredStateCheck>('FileUpload/GetChgStateTaskDetail').by(
  (task_guid: string, task_work_guid: string) => ({ task_guid, task_work_guid }),
)

/** An official records that a counterpart has stopped, moved, changed its business or begun again. */
export interface StateCheck extends Pictures, Partial<CheckSignatures> {
  cp_guid: string
  /** 0 stopped, 1 working, 2 torn down, 3 another business, 5 begun again. */
  to_state: number | string
  task_guid?: string
  task_work_guid?: string
  note?: string
  locate_lon: string
  locate_lat: string
  /** Whoever came along. */
  withuserid?: string
}

export const PostChgState = upload(
  'FileUpload/PostChgState',
  { key: sizedKey, outcome: parsed<Envelope>() },
  (record: StateCheck, upload_photo_count) => ({
    ...identity(),
    ...pick(record, 'cp_guid', 'to_state'),
    upload_photo_count,
    ...pick(record, 'task_guid', 'note', 'locate_lon', 'locate_lat'),
    ...signatures(record),
    ...pick(record, 'withuserid', 'task_work_guid'),
  }),
)
