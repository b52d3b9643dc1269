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

/** All that was written down of one kind, folded under how often that was. */
const entries = <R extends object>(title: string, rows: RecordRow<R>[], records?: R[]) => (
  <RecordPart
    class="vehicle-entries"
    folds
    title={`${title}（点击此处查看详情）`}
    note={records && `${records.length}次`}
  >
    {records?.map(record => (
      <RecordRows record={record} rows={rows} />
    ))}
  </RecordPart>
)

/** What has been done with a registration, and what is held against the vehicle. */
export const Standing: FunctionalComponent<{ vehicle: Vehicle; hasProblems?: boolean }> = ({
  vehicle,
  hasProblems,
}) => [
  entries('操作记录', OPERATION, vehicle.oper_record_list),
  vehicle.black_time ? (
    <RecordCard folds title="拉黑信息（点击此处查看详情）" record={vehicle} rows={BLACKLISTING} />
  ) : (
    hasProblems && <ProblemTrips truck_guid={vehicle.truck_guid} />
  ),
]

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
    return () => trips.record && entries('问题行程记录', rows, trips.record)
  },
  { props: ['truck_guid'] },
)
