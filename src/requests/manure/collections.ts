import { identity, pick, quickGet } from '../core/operation'
import { getState } from '../core/session'
import { type Amount, type Id, type ManurePhoto, manureUpload, type Place } from './sending'

/** Manure that a farm has reported, and what the driver who fetched it has added. */
export interface Collection extends Place {
  cp_guid: string
  cp_name: string
  /** Who reported it. */
  cp_responsor: string
  cp_telno: string
  truck_id: Id
  truck_no: string
  driver_id: Id
  driver_name: string
  poo_type: string
  shouji_amount: Amount
  shouji_time: string
  remark: string
  photo_list: ManurePhoto[]
}

export const GetFecesShouji = quickGet<Collection>('//api/fecesshouji/GetFecesShouji').by((shouji_id: Id) => ({
  shouji_id,
}))

export interface SentEvidence
  extends Place,
    Pick<Collection, 'cp_guid' | 'truck_id' | 'shouji_amount' | 'driver_id' | 'remark' | 'poo_type'> {
  shouji_id: Id
  del_file_ids: string
}

export const PostEditShouji = manureUpload('//api/fecesshouji/PostEditShouji', (record: SentEvidence) => ({
  ...identity(),
  ...pick(record, 'shouji_id', 'cp_guid', 'longitude', 'latitude', 'truck_id'),
  handler_id: getState().belong_id,
  ...pick(record, 'shouji_amount', 'driver_id', 'remark', 'del_file_ids', 'poo_type'),
}))
