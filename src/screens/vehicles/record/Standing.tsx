import { defineComponent, type FunctionalComponent } from 'vue'
import { TextButton } from '#blocks/page'
import { photoRow, RecordCard, RecordPart, type RecordRow, RecordRows, useRecord } from '#blocks/record'
import { useView } from '#platform'
import { alertOffline, app_truck } from '#requests'
import type { Vehicle } from './vehicle'

const OPERATION: RecordRow<app_truck.OperationRecord>[] = [
  { label: '操作名称', value: 'oper_name' },
  { label: '操作时间', value: 'oper_time' },
  { label: '操作人', value: 'oper_username' },
  { label: '备注', value: 'remark', otherwise: '-' },
]

const BLACKLISTING: RecordRow<Vehicle>[] = [
  { label: '拉黑时间', value: 'black_time' },
  { label: '拉黑人', value: 'black_user' },
  photoRow('拉黑证据照片', ({ black_photo_list }) => black_photo_list, '无照片'),
  { label: '拉黑理由', value: 'black_reason' },
]

/** What has been done with a registration, and what is held against the vehicle. */
export const Standing: FunctionalComponent<{ vehicle: Vehicle; hasProblems?: boolean }> = ({
  vehicle,
  hasProblems,
}) => {
  const operations = vehicle.oper_record_list
  return [
    <RecordPart
      class="vehicle-entries"
      folds
      title="操作记录（点击此处查看详情）"
      note={operations && `${operations.length}次`}
    >
      {operations?.map(operation => (
        <RecordRows record={operation} rows={OPERATION} />
      ))}
    </RecordPart>,
    vehicle.black_time ? (
      <RecordCard folds title="拉黑信息（点击此处查看详情）" record={vehicle} rows={BLACKLISTING} />
    ) : (
      hasProblems && <ProblemTrips truck_guid={vehicle.truck_guid} />
    ),
  ]
}

const ProblemTrips = defineComponent(
  (props: { truck_guid: string }) => {
    const view = useView()
    const trips = useRecord(ask => ask(app_truck.GetTruckBlacklist, [props.truck_guid], { offline: alertOffline }))
    const tripLink = (stz_guid: string) => (
      <TextButton
        onClick={() => view.open('pages/clba_xingcheng_detail', { extras: { stz_guid, gotoCounts: 2 }, reuse: true })}
      >
        查看行程
      </TextButton>
    )
    const rows: RecordRow<NonNullable<typeof trips.record>[number]>[] = [
      {
        label: '记录时间',
        value: ({ occur_time, stz_guid }) => (
          <span class="vehicle-line">
            {occur_time}
            {tripLink(stz_guid)}
          </span>
        ),
      },
      { label: '记录原因', value: 'reason' },
    ]
    return () =>
      trips.record && (
        <RecordPart
          class="vehicle-entries"
          folds
          title="问题行程记录（点击此处查看详情）"
          note={`${trips.record.length}次`}
        >
          {trips.record.map(trip => (
            <RecordRows record={trip} rows={rows} />
          ))}
        </RecordPart>
      )
  },
  { props: ['truck_guid'] },
)
