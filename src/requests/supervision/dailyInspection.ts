import type { Envelope, Sparse } from '../core/envelope'
import { change, get, identity, pick, quickGet } from '../core/operation'
import { storedByStatus } from '../core/storedByStatus'
import { type Pictures, sizedKey, upload } from '../core/upload'
import type { CheckHeader, CheckTable, TableItem } from './checkTables'
import { type SentCheck, signatures } from './signatures'

/** A question with its answer. */
export interface AnsweredItem extends TableItem {
  check_res?: number | string | null
  item_score?: number | string | null
  remark?: string | null
  photos?: { file_guid: string; url: string }[] | null
}

/** A daily inspection as the server keeps it. Signatures are paths below the business server. */
export interface StoredInspection
  extends CheckHeader,
    CheckTable<AnsweredItem>,
    Sparse<{
      cp_type_id: number
      /** Certificate numbers of the officials, in the order of their names. */
      check_usernos: string
      /** When faults have to be mended: a date, a blank and a time. */
      fix_date: string
      present_place: string
      cp_sign: string
      check_sign1: string
      check_sign2: string
      /** 1 once a supervisor has reviewed it; the rest is the review. */
      ranked: number
      rank_val: number | string
      rank_reason: string
      note: string
      rank_user: string
      rank_time: string
      inspecter_sign: string
    }> {
  record_guid: string
}

/** The inspection of a work item; it is the first and only element. */
export const GetUcheckDetail = get<StoredInspection[]>('Task/GetUcheckDetail').with((task_work_guid?: string) => ({
  ...identity(1),
  task_work_guid,
}))

/** Deletes a stored photo. Refusals carry their reason in `result`, or else in `msg`. */
export const GetDelItemimg = change<Envelope<string>>('FileUpload/GetDelItemimg').byAnyone((file_guid: string) => ({
  file_guid,
}))

/** The notice to the counterpart; `msg` is the path of the document. */
export const GetDownloadInformPdf = quickGet<Envelope<string>>('Task/GetDownloadInformPdf').by(
  (record_guid: string) => ({ record_guid }),
)

export interface DailyInspection extends Pictures, SentCheck {
  // Answered questions, their answers, remarks and scores, each joined in the same order.
  item_ids: string
  res_ids: string
  remarks: string
  score_vals: string
  fix_date: string
  present_lon: string
  present_lat: string
  /** When it was last changed on the phone. */
  local_creat_time: string
}

export const PostAddItemPhotos1 = upload(
  'FileUpload/PostSubmitUcheck',
  { key: sizedKey, outcome: storedByStatus },
  (record: DailyInspection, upload_photo_count) => ({
    user_id: identity().userid,
    token: identity().token,
    ...pick(record, 'task_work_guid', 'cp_guid', 'task_guid', 'item_ids', 'res_ids', 'remarks'),
    ...pick(record, 'fix_date', 'withuserid', 'remark', 'check_lon', 'check_lat'),
    ...signatures(record),
    offline_time: record.local_creat_time,
    upload_photo_count,
    ...pick(record, 'present_lon', 'present_lat', 'score_vals'),
  }),
)
