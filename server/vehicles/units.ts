import type { app_truck } from '#requests'
import { answer, lookup, now, Refusal, withStatus } from '../core'
import { unitOf } from './fleet'
import { vehicleOf } from './vehicles'

const PLACE = '青林省安宁市青河县城关镇东街村屠宰路1号'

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
  'GET /api/Truck/GetGPSLocationInfo': withStatus<typeof app_truck.GetGPSLocationInfo>(asked =>
    vehicleOf(asked)?.imei ? { location_info: { formatted_address: PLACE } } : new Refusal('该车辆没有定位信息！'),
  ),
})
