import { pick, type Values } from '../core/operation'

type Signer = 'check_sign1' | 'check_sign2' | 'cp_sign'

/** The inspector, whoever came along and the counterpart sign a check, each with time and place. */
export type CheckSignatures = Record<`${Signer}${'' | '_time' | '_lon' | '_lat'}`, string>

/** A check on site, as it is sent. */
export interface SentCheck extends CheckSignatures {
  cp_guid: string
  task_guid: string
  task_work_guid: string
  remark: string
  /** Whoever came along. */
  withuserid: string
  check_lon: string
  check_lat: string
}

export const signatures = (record: Partial<CheckSignatures>): Values => ({
  ...pick(record, 'check_sign1', 'check_sign2', 'cp_sign'),
  ...pick(record, 'check_sign1_lon', 'check_sign1_lat', 'check_sign1_time'),
  ...pick(record, 'check_sign2_lon', 'check_sign2_lat', 'check_sign2_time'),
  ...pick(record, 'cp_sign_lon', 'cp_sign_lat', 'cp_sign_time'),
})
