import type { Pictures } from '../core/upload'
import { type Signed, sendRecord } from './record'

interface Audit extends Signed, Pictures {
  truck_guid: string
  /** Why the vehicle was refused. */
  audit_reason: string
  /** 1 beyond the county, 0 within it. */
  incounty: string
}

export interface FirstAudit extends Audit {
  audit_state: '1' | '-1'
  valid_date_start: string
  valid_date_end: string
  /** Why an audit is taken back. */
  remark: string
}

export interface FinalAudit extends Audit {
  audit_state: '2' | '-2'
  imei: string
  serviceid: string
  fromtype: string
  locate_way: string
}

export const PostAuditTruck = sendRecord<FirstAudit>('Truck/PostAuditTruck')
export const PostFinalAuditTruckInfo = sendRecord<FinalAudit>('Truck/PostFinalAuditTruckInfo')

/** Takes all audits of a vehicle back. */
export const GetFAuditTruck = sendRecord<FirstAudit>('Truck/GetFAuditTruck')
