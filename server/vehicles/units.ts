/*
 * Answers questions about positioning units and about the place of a vehicle. Units are found by
 * imei through unitOf, vehicles by truck_guid through vehicleOf. The address and the coordinates
 * are constants, so every reporting unit gets the same track.
 */
import type { app_truck } from '#requests'
import { answer, lookup, now, Refusal, withStatus } from '../core'
import { unitOf } from './fleet'
import { vehicleOf } from './vehicles'

const PLACE = '青林省安宁市青河县城关镇东街村屠宰路1号'

/** From a farm in the hills to the slaughterhouse; the vehicle takes a detour on its way. */
const PLANNED = [
  [103.952, 30.751],
  [103.991, 30.738],
  [104.018, 30.712],
  [104.049, 30.701],
  [104.069, 30.674],
]
/**
 * Only the fourth point differs from the plan, [104.028, 30.679] for [104.049, 30.701], so both
 * lines share their start and end.
 */
const DRIVEN = PLANNED.map((place, step) => (step === 3 ? [104.028, 30.679] : place))

const pointsOf = (places: number[][]): app_truck.MapPoint[] =>
  places.map(([longitude, latitude]) => ({ longitude: String(longitude), latitude: String(latitude) }))

/** Positioning units and where they are. */
answer({
  'GET /api/Truck/getgpsmodel': lookup<typeof app_truck.getgpsmodel>(({ value }) => {
    const unit = unitOf(value('imei'))
    return unit ? JSON.stringify({ Rows: [unit] }) : ''
  }),
  'GET /api/Truck/GetCheckGPSInWork': withStatus<typeof app_truck.GetCheckGPSInWork>(({ value }) =>
    unitOf(value('imei'))?.reports
      ? { msg: PLACE, result: { updatetime: now() } }
      : new Refusal('该定位器没有上报位置！'),
  ),
  'GET /api/Truck/GetGPSTrack': lookup<typeof app_truck.GetGPSTrack>(({ value }) => {
    const date = (value('date_start') || now()).slice(0, 10)
    // A unit that is unknown or has no reports gives empty lists here, not a refusal.
    const reported = unitOf(value('imei'))?.reports ? pointsOf(DRIVEN) : []
    // The step is the tens digit of the minute: five points run from 07:00 to 07:40. A seventh
    // point would give 07:60.
    return {
      track: reported.map((point, step) => ({ ...point, time: `${date} 07:${step}0` })),
      route: reported.length ? pointsOf(PLANNED) : [],
    }
  }),
  'GET /api/Truck/GetGPSLocationInfo': withStatus<typeof app_truck.GetGPSLocationInfo>(asked =>
    vehicleOf(asked)?.imei ? { location_info: { formatted_address: PLACE } } : new Refusal('该车辆没有定位信息！'),
  ),
})
