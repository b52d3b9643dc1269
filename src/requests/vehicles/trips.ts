import type { Code } from '../core/codes'
import { get } from '../core/operation'
import type { Pictures } from '../core/upload'
import { sendRecord } from './record'

/** 1 an unfinished trip, 2 a trip that awaits its audit, 3 no position from the phone; anything else is free to go. */
export const GetCheckMarchStatus = get<{ march_unfinished: Code }>('Truck/GetCheckMarchStatus').by(
  (truck_guid: string) => ({ truck_guid }),
)

type Transport = 'truck_guid' | 'current_truckno' | 'deliver_person' | 'deliver_telno'
type Load = 'type_picker' | 'anm_type_fullid' | 'anm_num' | 'yongtu'
type Certificate = 'cdjy_no' | 'cert_type' | 'jycxm' | 'jy_areaid' | 'jy_full_area' | 'town'
type Way = 'deliver_from' | 'deliver_to' | 'daoda_areaid' | 'des_guid' | 'longitude' | 'latitude'
type Unused = 'shenbao_guid' | 'remark' | 'del_file_ids'

/** A trip as its start form sends it. */
export interface TripRecord extends Record<Transport | Load | Certificate | Way | Unused, string>, Pictures {
  anm_type_id: Code
  jy_full_index: number[]
  town_index: number[]
}

/** Starts a trip against a certificate. */
export const PostAddShenbaoInfo_easy = sendRecord<TripRecord>('Truck/PostAddShenbaoInfo_easy')
