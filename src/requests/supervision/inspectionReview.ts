import type { Envelope } from '../core/envelope'
import { pick, post, type Values } from '../core/operation'

/** A supervisor's verdict on a daily inspection. */
export interface InspectionReview {
  area_id: string
  record_guid: string
  /** 1 passed; 0 gives the task out again. */
  audit_res: number
  note: string
  /** Joined by ",". */
  rank_item: string
  /** Who gets the task again, if anybody. */
  task_redistribute_to: number
  inspecter_sign: string
  sign_lon: string
  sign_lat: string
}

export const PostAddRecordInspect = post<Envelope>('Task/PostAddRecordInspect', { seconds: 20 }).byAnyone(
  (review: InspectionReview) =>
    withoutZeros({
      ...pick(review, 'area_id', 'record_guid', 'audit_res', 'note', 'rank_item', 'task_redistribute_to'),
      ...pick(review, 'inspecter_sign', 'sign_lon', 'sign_lat'),
    }),
)

/** Here the server wants an empty text for 0. */
const withoutZeros = (values: Values): Values =>
  Object.fromEntries(Object.entries(values).map(([name, value]) => [name, value || '']))
