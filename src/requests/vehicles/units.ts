import type { Envelope, Sparse } from '../core/envelope'
import { get, pick } from '../core/operation'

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
export const getgpsmodel = get<string>('Truck/getgpsmodel').by((imei: string) => ({ imei }))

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
export const GetCheckGPSInWork = get<Envelope<{ updatetime: string }>>('Truck/GetCheckGPSInWork').by(
  (imei: string, serviceid: string, fromtype: string) => ({ imei, serviceid, fromtype }),
)

/** Where a vehicle is now. */
export const GetGPSLocationInfo = get<Envelope & { location_info?: { formatted_address?: string } }>(
  'Truck/GetGPSLocationInfo',
).by((truck_guid: string, truck_num: string) => ({ truck_guid, truck_num }))

/** In BD-09. */
export type MapPoint = Record<'longitude' | 'latitude', number | string>

/** Whose track, and of which time; without dates, of today. */
export type Tracked = Record<'truck_guid' | 'imei' | 'serviceid' | 'fromtype' | 'date_start' | 'date_end', string>

/** What a unit has reported, the oldest first, and the route that was planned for the trip of that time. */
export const GetGPSTrack = get<{ track: (MapPoint & { time: string })[]; route: MapPoint[] }>('Truck/GetGPSTrack').by(
  (tracked: Sparse<Tracked>) => pick(tracked, 'truck_guid', 'imei', 'serviceid', 'fromtype', 'date_start', 'date_end'),
)
