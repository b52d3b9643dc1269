import type { Envelope } from '../core/envelope'
import { pick, post, quickChange, quickPost, spaced, workingArea } from '../core/operation'

/** Whether an official takes a declaration on, and when and where the inspection is to be. */
export interface Acceptance {
  shenbao_guid: string
  /** 1 accepted, 0 refused with a reason in the remark. */
  res: 0 | 1
  check_date?: string
  remark?: string
  /** Papers that the official wants to see. */
  with_files?: string
  expect_check_area?: string
}

/** A refusal carries its reason in `result`, or else in `msg`. */
export const PostShouliShenbaoInfo = quickPost<Envelope<string>>('Shenbao/PostShouliShenbaoInfo').by(
  (acceptance: Acceptance) =>
    pick(acceptance, 'res', 'check_date', 'remark', 'shenbao_guid', 'with_files', 'expect_check_area'),
)

export const PostAuditShenbaoInfo = post<Envelope>('Shenbao/PostAuditShenbaoInfo', { seconds: 10, failure: spaced }).by(
  (
    shenbao_guid: string,
    audit_res: 0 | 1,
    audit_reason: string,
    sign: string,
    sign_lon: string,
    sign_lat: string,
    sign_time: string,
  ) => ({ shenbao_guid, audit_res, audit_reason, sign, sign_lon, sign_lat, sign_time }),
)

/** Audits without a signature. */
export const GetAuditShenbaoInfo = quickChange<Envelope>('Shenbao/GetAuditShenbaoInfo').by((shenbao_guid: string) => ({
  shenbao_guid,
}))

export const GetDelShenbaoInfo = quickChange<Envelope>('Shenbao/GetDelShenbaoInfo').by((shenbao_guid: string) => ({
  area_id: workingArea(),
  shenbao_guid,
}))

/** Takes back a passed inspection that awaits its certificate. */
export const GetWithdrawJy = quickChange<Envelope>('Shenbao/GetWithdrawJy').by((shenbao_guid: string) => ({
  shenbao_guid,
}))

/** An official declares a declaration invalid and says why. */
export const PostInvalidateShenbaoInfo = post<Envelope>('Shenbao/PostInvalidateShenbaoInfo').by(
  (shenbao_guid: string, remark: string) => ({ shenbao_guid, remark }),
)
