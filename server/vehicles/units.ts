import { type Answer, answer, enveloped, lookup, now, Refusal } from '../core'
import { unitOf } from './fleet'
import { vehicleOf } from './vehicles'

const PLACE = '青林省安宁市青河县城关镇东街村屠宰路1号'

/** Replies that carry more than a result: what `act` returns stands beside the status. */
const withMore =
  (act: Parameters<typeof enveloped>[0]): Answer =>
  asked => {
    const { result, ...reply } = enveloped(act)(asked) as { result?: object }
    return { ...reply, ...result }
  }

/** Positioning units and where they are. */
answer({
  'GET /api/Truck/getgpsmodel': lookup(({ value }) => {
    const unit = unitOf(value('imei'))
    return unit ? JSON.stringify({ Rows: [unit] }) : ''
  }),
  'GET /api/Truck/GetCheckGPSInWork': withMore(({ value }) =>
    unitOf(value('imei'))?.reports
      ? { msg: PLACE, result: { updatetime: now() } }
      : new Refusal('该定位器没有上报位置！'),
  ),
  'GET /api/Truck/GetGPSLocationInfo': withMore(asked =>
    vehicleOf(asked)?.imei ? { location_info: { formatted_address: PLACE } } : new Refusal('该车辆没有定位信息！'),
  ),
})
