import { isWebAddress } from '#platform'
import type { Code } from '../core/codes'
import type { Envelope } from '../core/envelope'
import { area, businessServer, change, get } from '../core/operation'
import { sendRecord } from './record'
import type { CheckItem, TruckDetail, TruckRecord } from './vehicle'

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
