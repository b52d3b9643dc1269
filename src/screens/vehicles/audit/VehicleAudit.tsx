import { Button } from 'vant'
import { defineComponent, ref } from 'vue'
import { Page } from '#blocks/page'
import { usePosition } from '#blocks/phone'
import { isThere, RecordPage, useRecord } from '#blocks/record'
import { defineScreen } from '#platform'
import { alertOffline, app_truck, codeOf, getSettings, type Session } from '#requests'
import { Hint } from '../record/fields'
import { useWhereabouts } from '../record/useWhereabouts'
import { VehicleRecord } from '../record/VehicleRecord'
import type { Vehicle } from '../record/vehicle'
import { FinalAudit } from './FinalAudit'
import { FirstAudit } from './FirstAudit'
import { RecorderDialog } from './RecorderDialog'
import { TITLE, useReverseAudit } from './steps'

interface Audited {
  truck_guid: string
  truck_num?: string
  /** The text "null" says that the vehicle has no positioning unit. */
  imei?: string
  /** Anything, if some of its trips were recorded as problems. */
  truck_black?: string
  priv?: Session['priv']
}

/** A registration, and the step of its audit that comes next. */
export default defineScreen<Audited>(view => {
  const { truck_guid, truck_num = '', imei, truck_black } = view.extras
  const loaded = useRecord(ask => ask(app_truck.GetTruckDetail, [truck_guid], { offline: alertOffline }))
  const position = usePosition()
  const whereabouts = useWhereabouts()
  const recorder = ref(getSettings().TRUCK_RECORDER ?? '')
  if (imei !== 'null') void whereabouts.locate(truck_guid, truck_num)

  function step(vehicle: Vehicle) {
    const record = () => <VehicleRecord vehicle={vehicle} whereabouts={whereabouts} hasProblems={!!truck_black} />
    switch (codeOf(vehicle.audit_state)) {
      case 0:
        return (
          <FirstAudit vehicle={vehicle} position={position} recorder={recorder.value} v-slots={{ default: record }} />
        )
      case 1:
        return <FinalAudit vehicle={vehicle} position={position} v-slots={{ default: record }} />
      case 2:
        return <Passed vehicle={vehicle} v-slots={{ default: record }} />
      default:
        return <Page title={TITLE} v-slots={{ default: record }} />
    }
  }

  return () => [
    isThere(loaded.record) ? step(loaded.record) : <RecordPage title={TITLE} from={loaded} />,
    <RecorderDialog onFilled={named => (recorder.value = named)} />,
  ]
})

/** After both audits, all that is left is to take them back. */
const Passed = defineComponent(
  ({ vehicle }: { vehicle: Vehicle }, { slots }) => {
    const { submit, busy } = useReverseAudit(vehicle)
    const footer = () => (
      <Button type="danger" plain disabled={busy.value} onClick={submit}>
        反审核
      </Button>
    )
    return () => (
      <Page title={TITLE} v-slots={{ footer }}>
        {slots.default?.()}
        <Hint text="此车辆已终审通过，反审核将清除所有审核数据，审核状态还原至未审核，请谨慎操作！" />
      </Page>
    )
  },
  { props: ['vehicle'] },
)
