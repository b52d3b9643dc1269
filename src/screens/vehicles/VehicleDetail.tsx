import { Button } from 'vant'
import { Label } from '#blocks/list'
import { hosting } from '#blocks/page'
import { RecordCard, RecordPage, type RecordRow, useRecord } from '#blocks/record'
import { defineScreen, link } from '#platform'
import { alertOffline, app_truck, codeOf, type Session } from '#requests'
import { useWhereabouts } from './record/useWhereabouts'
import { VehicleRecord } from './record/VehicleRecord'
import type { Vehicle } from './record/vehicle'
import { AUDIT_STATES } from './VehicleRow'

interface Shown {
  truck_guid: string
  imei?: string | null
  priv?: Session['priv']
  truck_black?: string
  /** It comes from the user's own list, and not from a certificate that names somebody's vehicle. */
  editable?: boolean
}

/** A carrier has to know why the vehicle was refused, to put it right. */
const OUTCOME: RecordRow<Vehicle>[] = [
  { label: '审核状态', value: ({ audit_state }) => <Label {...AUDIT_STATES[audit_state]} /> },
  { label: '不通过原因', value: 'audit_reason', when: ({ audit_state }) => codeOf(audit_state) === -1 },
  { label: '不通过原因', value: 'final_audit_reason', when: ({ audit_state }) => codeOf(audit_state) === -2 },
]

export const VehicleFrame = hosting<Shown>(extras => ({
  title: '车辆详情',
  ...link('pages/clba_detail_info', { extras }),
}))

export const VehicleDetail = defineScreen<Shown, { GetTruckDetail(truck_guid: string): unknown }>(view => {
  const { truck_guid, truck_black, editable } = view.extras
  const whereabouts = useWhereabouts()
  const vehicle = useRecord(
    ask => ask(app_truck.GetTruckDetail, [truck_guid], { offline: alertOffline }),
    ({ imei, truck_num }) => imei && whereabouts.locate(truck_guid, truck_num),
  )
  view.functions({ GetTruckDetail: changed => changed === truck_guid && vehicle.load() })

  const edit = (result: Vehicle): void => void view.open('pages/clba_form', { extras: { method: 'edit', result } })

  return () => (
    <RecordPage
      from={vehicle}
      v-slots={{
        default: (one: Vehicle) => [
          <RecordCard record={one} rows={OUTCOME} />,
          <VehicleRecord vehicle={one} whereabouts={whereabouts} hasProblems={!!truck_black} />,
        ],
        footer: (one: Vehicle) =>
          editable && (
            <Button type="primary" onClick={() => edit(one)}>
              修改
            </Button>
          ),
      }}
    />
  )
})
