import type { Envelope } from '../core/envelope'
import { quickChange, quickGet, workingArea } from '../core/operation'
import { getState } from '../core/session'

/** Changes the kind of animal that the farm keeps. */
export const GetUpdateAnmtype = quickChange<Envelope>('Counterpart/GetUpdateAnmtype').by((anm_type_id: string) => ({
  cp_guid: getState().cp_guid,
  anm_type_id,
}))

/** When each kind of record was last made in the area, as texts to show. */
export interface LatestRecordTimes {
  product_time: string
  immune_time: string
  xiaodu_time: string
  zhenliao_time: string
  whh_time: string
  purchase_time: string
}

export const GetLatestFarmdocTime = quickGet<LatestRecordTimes>('Kestrav/GetLatestFarmdocTime').by(() => ({
  area_id: workingArea(),
}))

/** A picture that the server keeps with one of the farm's records. */
export interface FarmPhoto {
  photo_guid: string
  /** Path below the business server. */
  photo_url: string
}
