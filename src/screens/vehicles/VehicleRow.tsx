import type { FunctionalComponent } from 'vue'
import { Ends, type Mark, Row, TONES } from '#blocks/list'
import type { app_truck } from '#requests'
import { typeOf } from './record/vehicle'

/** Asks the server for vehicles in any state of their audit. */
export const ANY_STATE = 999

/** By `audit_state`. */
export const AUDIT_STATES: Record<string, Mark> = {
  0: { text: '待初审', colour: TONES.amber },
  1: { text: '待终审', colour: TONES.amber },
  2: { text: '审核通过', colour: TONES.green },
  '-1': { text: '初审未通过', colour: TONES.red },
  '-2': { text: '终审未通过', colour: TONES.red },
}

/** A registered vehicle in a list. */
export const VehicleRow: FunctionalComponent<{ vehicle: app_truck.TruckRow; open: () => unknown }> = ({
  vehicle,
  open,
}) => (
  <Row title={vehicle.truck_no} what={typeOf(vehicle)} state={AUDIT_STATES[vehicle.audit_state]} onOpen={open}>
    <Ends left={vehicle.truck_owner_name} right={vehicle.owner_telno} />
    {vehicle.truck_num && <span>备案编号：{vehicle.truck_num}</span>}
  </Row>
)

/** What the search box of a list of vehicles says. */
export const SEARCH = '输入车牌号、承运人或电话查询'
