import type { Code } from '../core/codes'
import type { StoredPhoto } from '../core/photos'
import type { Pictures } from '../core/upload'
import type { Signed } from './record'

// What is registered of a vehicle goes out and comes back under the same names.
type Identity = 'truck_guid' | 'truck_num' | 'truck_type' | 'truck_no' | 'card_type'
type Carrier = 'truck_owner_name' | 'owner_idcard' | 'owner_telno' | 'owner_telno1'
type Make = 'truck_brand' | 'truck_subbrand' | 'truck_load' | 'buy_date' | 'truck_color'
type Licences = 'vehicle_lic' | 'road_run_lic' | 'truck_run_lic'
type Filing = 'valid_date_start' | 'valid_date_end' | 'recorder'
type Unit = 'imei' | 'serviceid' | 'fromtype'
type Registered = Identity | Carrier | Make | Licences | Filing | Unit

/** Plate colour 1 blue, 2 yellow; state 1 in use, 0 not; scope 1 beyond the county, 0 within it. */
type Coded = 'tno_type' | 'truck_state' | 'incounty' | 'incounty_original'

export interface CheckItem {
  item_id: number
  item_ctt: string
  /** "true" when its pictures are required. */
  is_must: string
  /** 1 when its pictures must come from the camera. */
  present_must: number
}

/** The registration as its form sends it. */
export interface TruckRecord extends Record<Registered | Coded, string>, Signed, Pictures {
  truck_owner: string
  truck_pwd: string
  vehicle_lic_area: string
  /** Only when the area was picked this time. */
  vehicle_lic_fullarea?: string
  vehicle_lic_name: string
  /** One answer for each check item, 1 yes and 0 no, and the items' ids joined by commas. */
  check_arr: number[]
  check_items: string
  check_obj: { check_items: CheckItem[] }
  del_file_ids: string
}

export interface StoredSignature {
  file_path: string
}

export interface OperationRecord {
  oper_name: string
  oper_time: string
  oper_username: string
  remark: string
}

/** The registration with its audits, as the server keeps it. */
export interface TruckDetail extends Record<Registered, string>, Record<Coded, Code> {
  vehicle_lic_fullarea: string
  vehicle_lic_fullarea_name: string
  check_items: CheckItem[]
  photo_list?: StoredPhoto[]
  /** Each carries the id of its check item. */
  check_photo_list?: StoredPhoto[]
  deliversign_list: StoredSignature[]

  /** 0 new, 1 and 2 passed the first and the final audit, -1 and -2 refused there. */
  audit_state: Code
  audit_time: string
  audit_reason: string
  /** The signature of the first audit. */
  sigature_list: StoredSignature[]
  final_audit_time: string
  final_audit_reason: string
  final_sign_list: StoredSignature[]
  /** 1 when the first audit decided the scope. */
  show_in_chushen: Code

  is_collection: Code
  isblack: Code
  black_time: string
  black_user: string
  black_reason: string
  black_photo_list: StoredPhoto[]
  oper_record_list?: OperationRecord[]
}
