import { Button } from 'vant'
import { ref } from 'vue'
import { Label, PAGE_SIZE } from '#blocks/list'
import { hosting } from '#blocks/page'
import { RecordCard, RecordPage, type RecordRow, useRecord } from '#blocks/record'
import { defineScreen, link } from '#platform'
import { type Ask, alertOffline, app_truck, codeOf, isSameId, quietly, type Session, useAsk } from '#requests'
import { useWhereabouts } from './record/useWhereabouts'
import { VehicleRecord } from './record/VehicleRecord'
import type { Vehicle } from './record/vehicle'
import { ANY_STATE, AUDIT_STATES } from './VehicleRow'

interface Shown {
  truck_guid: string
  imei?: string | null
  priv?: Session['priv']
  truck_black?: string
  /** It comes from the user's own list, or is looked for there. A certificate names anybody's vehicle, and so may a message. */
  editable?: boolean | 'if own'
}

/** A carrier has to know why the vehicle was refused, to put it right. */
const OUTCOME: RecordRow<Vehicle>[] = [
  { label: '审核状态', value: ({ audit_state }) => <Label {...AUDIT_STATES[audit_state]} /> },
  { label: '不通过原因', value: 'audit_reason', when: ({ audit_state }) => codeOf(audit_state) === -1 },
  { label: '不通过原因', value: 'final_audit_reason', when: ({ audit_state }) => codeOf(audit_state) === -2 },
]

async function isOwn(ask: Ask, { truck_guid, truck_no }: Vehicle): Promise<boolean> {
  const found = await ask(app_truck.GetTruckList, [PAGE_SIZE, 1, truck_no, 0, ANY_STATE], quietly)
  return !!found?.list.some(vehicle => isSameId(vehicle.truck_guid, truck_guid))
}

export const VehicleFrame = hosting<Shown>(extras => ({
  title: '车辆详情',
  ...link('pages/clba_detail_info', { extras }),
}))

export const VehicleDetail = defineScreen<Shown, { GetTruckDetail(truck_guid: string): unknown }>(view => {
  const { truck_guid, truck_black, editable } = view.extras
  const whereabouts = useWhereabouts()
  const ask = useAsk()
  const isEditable = ref(editable === true)
  const vehicle = useRecord(
    ask => ask(app_truck.GetTruckDetail, [truck_guid], { offline: alertOffline }),
    async one => {
      if (one.imei) void whereabouts.locate(truck_guid, one.truck_num)
      if (editable === 'if own') isEditable.value = await isOwn(ask, one)
    },
  )
  view.functions({ GetTruckDetail: changed => changed === truck_guid && vehicle.load() })

  async function edit(): Promise<void> {
    const result = await vehicle.newest()
    if (result) await view.open('pages/clba_form', { extras: { method: 'edit', result } })
  }

  return () => (
    <RecordPage
      from={vehicle}
      v-slots={{
        default: (one: Vehicle) => [
          <RecordCard record={one} rows={OUTCOME} />,
          <VehicleRecord vehicle={one} whereabouts={whereabouts} hasProblems={!!truck_black} />,
        ],
        footer: () =>
          isEditable.value && (
            <Button type="primary" onClick={edit}>
              修改
            </Button>
          ),
      }}
    />
  )
})
