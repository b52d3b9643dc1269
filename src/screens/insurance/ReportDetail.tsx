import { Button } from 'vant'
import { PhotoStrip, storedIn } from '#blocks/photos'
import { RecordCard, RecordPage, type RecordRow, useRecord } from '#blocks/record'
import { defineScreen } from '#platform'
import type { app_bx } from '#requests'
import { counted, masked, mayEdit, photosOf, readReport } from './report'

const ROWS: RecordRow<app_bx.StoredLossReport>[] = [
  { label: '报案人', value: 'report_username' },
  { label: '养殖场编号', value: 'farm_code' },
  { label: '身份证号', value: report => masked(report.farm_cardno) },
  { label: '报案数量', value: 'report_num' },
]

function content(report: app_bx.StoredLossReport) {
  const photos = photosOf(report)
  return [
    <RecordCard title="报案信息" record={report} rows={ROWS} />,
    photos.blocks.map(block => (
      <section key={block.flag_id} class="card photo-block" aria-label={block.photo_name}>
        <h2>{counted(block.photo_name, storedIn(photos, block).length)}</h2>
        <PhotoStrip stored={storedIn(photos, block)} />
      </section>
    )),
  ]
}

export default defineScreen<{ data_id: string }>(view => {
  const report_guid = view.extras.data_id
  const from = useRecord(ask => readReport(ask, report_guid))
  const footer = (report: app_bx.StoredLossReport) =>
    mayEdit(report) && (
      <Button type="primary" onClick={() => void view.open('pages/yzda_bxba_form', { extras: { report_guid } })}>
        修改
      </Button>
    )
  return () => <RecordPage title="保险报案详情" from={from} v-slots={{ default: content, footer }} />
})
