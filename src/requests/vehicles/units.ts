import type { Envelope } from '../core/envelope'
import { get, identity } from '../core/operation'

export interface PositioningUnit {
  serviceid: string
  fromtype: string
  imei: string
  sim_no: string
  fromname: string
  statename: string
  begin_date: string | null
  end_date: string | null
}

/** Answers JSON inside a text, or an empty one; `readUnit` reads it. */
export const getgpsmodel = get<(imei: string) => string>('Truck/getgpsmodel', imei => ({ ...identity(), imei }))

/** The unit that `getgpsmodel` found, if it is registered. */
export function readUnit(reply: string): PositioningUnit | undefined {
  try {
    const { Rows } = JSON.parse(reply) as { Rows?: PositioningUnit[] }
    return Rows?.[0]
  } catch {
    return undefined
  }
}

/** Whether a unit reports; `msg` says where it was last. */
export const GetCheckGPSInWork = get<
  (imei: string, serviceid: string, fromtype: string) => Envelope<{ updatetime: string }>
>('Truck/GetCheckGPSInWork', (imei, serviceid, fromtype) => ({ ...identity(), imei, serviceid, fromtype }))

/** Where a vehicle is now. */
export const GetGPSLocationInfo = get<
  (truck_guid: string, truck_num: string) => Envelope & { location_info?: { formatted_address?: string } }
>('Truck/GetGPSLocationInfo', (truck_guid, truck_num) => ({ ...identity(), truck_guid, truck_num }))
