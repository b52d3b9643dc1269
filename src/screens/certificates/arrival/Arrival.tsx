import { Answer, AnsweredPhotos, RecordPage, RecordPart, type RecordRow, RecordRows, useRecord } from '#blocks/record'
import { defineScreen } from '#platform'
import { alertOffline, app, codeOf } from '#requests'
import { ArrivalForm } from './ArrivalForm'
import { QUESTIONS, Shipment } from './shipment'

const answers = QUESTIONS.map(
  ({ field, label }): RecordRow<app.Arrival> => ({
    label,
    value: one => <Answer of="是/否" is={codeOf(one[field])} />,
  }),
)

/** One shipment: its arrival is confirmed here, and afterwards only looked at. */
export default defineScreen<{ data_id: string }>(view => {
  const { data_id } = view.extras
  const arrival = useRecord(ask =>
    ask(app.GetArriveToCfmDtail, [data_id], { wait: '加载详情中...', offline: alertOffline }),
  )
  const state = () => codeOf(arrival.record?.arrive_cfm)

  const draw = (one: app.Arrival) => (
    <>
      <Shipment arrival={one} />
      {state() === 1 && (
        <RecordPart title="落地确认">
          <RecordRows record={one} rows={answers} />
          <AnsweredPhotos
            blocks={one.photo_names ?? []}
            photos={(one.photos ?? []).map(photo => ({ ...photo, file_guid: photo.file_path }))}
          />
        </RecordPart>
      )}
    </>
  )

  return () =>
    arrival.record && state() === 0 ? (
      <ArrivalForm id={data_id} arrival={arrival.record} />
    ) : (
      <RecordPage title={state() === 1 ? '落地监管详情' : '加载中...'} from={arrival} v-slots={{ default: draw }} />
    )
})
