import { isWebAddress } from '#platform'
import type { Code } from '../core/codes'
import type { Envelope } from '../core/envelope'
import { area, businessServer, change, get } from '../core/operation'
import type { StoredPhoto } from '../core/photos'
import type { Pictures } from '../core/upload'
import { type Signed, sendRecord } from './record'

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

type Listed =
  'truck_guid' | 'truck_num' | 'truck_no' | 'truck_type' | 'truck_owner_name' | 'owner_telno' | 'audit_state'

export interface TruckRow extends Pick<TruckDetail, Listed> {
  /** Null for a vehicle without a positioning unit. */
  imei: string | null
  /** How many of its trips were recorded as problems; empty when none were. */
  truck_black: Code
}

/**
 * Registered vehicles: those that the user collects (1) or all (0), in one audit state or in any (999). The purpose
 * "march_start" leaves those that may start a trip.
 */
export const GetTruckList = get<{ list: TruckRow[] }>('Truck/GetTruckList').by(
  (
    PageSize: number,
    PageIndex: number,
    searchtext: string,
    is_collection: number,
    audit_state: number,
    purpose?: string,
  ) => ({ ...area(), PageSize, PageIndex, searchtext, is_collection, audit_state, purpose }),
)

/** The vehicles of one plate character that may carry animals, asked of the server that knows them. */
export const GetTruckChooseList = get<{ list: TruckRow[] }>('Truck/GetTruckList', {
  server: (server: string) => (isWebAddress(server) ? server.replace(/\/$/, '') : businessServer()),
}).by((_server: string, pname_abb: string, PageSize: number, PageIndex: number, searchtext: string) => ({
  PageSize,
  PageIndex,
  searchtext,
  is_collection: 0,
  audit_state: 2,
  purpose: 'choose',
  pname_abb,
}))

export const GetTruckDetail = get<TruckDetail>('Truck/GetTruckDetail').by((truck_guid: string) => ({ truck_guid }))

/** Trips of the vehicle that were recorded as problems. */
export const GetTruckBlacklist = get<{ occur_time: string; stz_guid: string; reason: string }[]>(
  'Truck/GetTruckBlacklist',
).by((truck_guid: string) => ({ truck_guid }))

export const GetAddTruckCollection = change<Envelope>('Truck/GetAddTruckCollection').by(
  (truck_guid: string, action: 'add' | 'del') => ({ truck_guid, action }),
)

/** What is checked on a vehicle before it is registered. */
export const GetTruckCheckItem = get<CheckItem[]>('Truck/GetTruckCheckItem').by()

export const PostAddTruck = sendRecord<TruckRecord>('Truck/PostAddTruck')

/** Plate characters whose vehicles are registered, each with the server that knows them. */
export const GetTruckChooseArea = get<{ area_name: string; server_addr: string }[]>('Truck/GetTruckChooseArea').by()
