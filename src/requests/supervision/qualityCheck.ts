import type { Envelope, Sparse } from '../core/envelope'
import { get, identity, pick, post } from '../core/operation'
import { getState } from '../core/session'
import type { CheckHeader } from './checkTables'
import type { SentCheck } from './signatures'

type Sample = Record<'sample_name' | 'sample_cnt' | 'cp_scale', string>

/** A quality check as the server keeps it; what goes out as `Exam1` comes back as `exam1`. */
export type StoredQualityCheck = CheckHeader & Sparse<Sample & Record<`exam${1 | 2 | 3 | 4 | 5}`, string>>

/** The quality check of a work item; it is the first and only element. */
export const GetQcheckDetail = get<StoredQualityCheck[]>('Task/GetQcheckDetail').with((task_work_guid?: string) => ({
  ...identity(1),
  task_work_guid,
}))

/** A sample taken at a farm or a slaughterhouse, as it is sent. */
export interface QualityCheck extends Sample, SentCheck, Record<`Exam${1 | 2 | 3 | 4 | 5}`, string> {
  check_date: string
}

/** Refusals carry their reason in `result`, or else in `msg`; a `result` of -2 says that the login is no longer valid. */
export const PostAddQcheck = post<Envelope<string | number>>('Work/PostAddQcheck').byAnyone((check: QualityCheck) => ({
  area_id: getState().area_id,
  ...pick(check, 'cp_guid', 'task_guid', 'task_work_guid', 'cp_scale', 'sample_name', 'sample_cnt'),
  ...pick(check, 'Exam1', 'Exam2', 'Exam3', 'Exam4', 'Exam5'),
  ...pick(check, 'check_sign1', 'check_sign2', 'cp_sign', 'check_sign1_time', 'check_sign2_time', 'cp_sign_time'),
  ...pick(check, 'check_sign1_lon', 'check_sign1_lat', 'check_sign2_lon', 'check_sign2_lat'),
  ...pick(check, 'cp_sign_lon', 'cp_sign_lat'),
  ...pick(check, 'check_date', 'remark', 'withuserid', 'check_lon', 'check_lat'),
}))
