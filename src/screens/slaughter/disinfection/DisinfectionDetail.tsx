import { photoRow, RecordCard, RecordPage, type RecordRow, useRecord } from '#blocks/record'
import { defineScreen } from '#platform'
import { readingOnSite, tzapp } from '#requests'

const rows: RecordRow<tzapp.Disinfection>[] = [
  { label: '屠宰场', value: 'cp_name' },
  { label: '消毒情况', value: 'xiaodu_method' },
  { label: '记录人', value: 'input_username' },
  { label: '记录时间', value: 'input_time' },
  photoRow('消毒拍照', ({ photo_list }) => photo_list ?? []),
]

export default defineScreen<{ xiaodu_guid: string }>(view => {
  const disinfection = useRecord(ask => ask(tzapp.getXDDetail, [view.extras.xiaodu_guid], readingOnSite))
  const content = (record: tzapp.Disinfection) => <RecordCard record={record} rows={rows} />
  return () => <RecordPage title="消毒详情" from={disinfection} v-slots={{ default: content }} />
})
