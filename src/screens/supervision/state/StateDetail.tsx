import { photoRow, RecordCard, RecordPage, type RecordRow, signatureRow, useRecord } from '#blocks/record'
import { defineScreen } from '#platform'
import { app, asText } from '#requests'
import { CounterpartHeader } from '#subjects/counterparts'
import { pairOf } from '../workItems/signers'
import type { WorkItemExtras } from '../workItems/workItem'
import { FINDINGS, PHOTOS } from './useStateRecord'

const rows: RecordRow<app.StoredStateCheck>[] = [
  { label: '任务', value: 'task_name', otherwise: '即时任务' },
  {
    label: '核查状态',
    value: ({ to_state }) => FINDINGS.entries.find(({ value }) => value === asText(to_state))?.text,
  },
  { label: '核查时间', value: 'check_date' },
  { label: '检查人员', value: check => pairOf(check.check_usernames)[0] },
  { label: '同行人员', value: check => pairOf(check.check_usernames)[1], otherwise: '无' },
  { label: '备注', value: 'note', otherwise: '无' },
  photoRow(PHOTOS, check => check.photos),
  signatureRow('负责人签名', check => check.cp_sign),
  signatureRow('检查人员签名', check => check.check_sign1),
  signatureRow('同行人员签名', check => check.check_sign2),
]

const content = (check: app.StoredStateCheck) => [
  <CounterpartHeader of={check} />,
  <RecordCard title="核查结果" record={check} rows={rows} />,
]

/** A state check that has been sent. */
export default defineScreen<WorkItemExtras>(view => {
  const { task_guid, task_work_guid } = view.extras.task_table_info
  const check = useRecord(ask => ask(app.GetChgStateTaskDetail, [task_guid, task_work_guid]))
  return () => <RecordPage title="状态核查详情" from={check} v-slots={{ default: content }} />
})
