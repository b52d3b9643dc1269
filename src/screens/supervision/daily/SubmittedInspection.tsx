import { Button } from 'vant'
import { sendSocket } from '#blocks/phone'
import { RecordCard, RecordPage, type RecordRow, signatureRow, useRecord } from '#blocks/record'
import { defineScreen } from '#platform'
import { type app, codeOf, getState, useAsk } from '#requests'
import { ChangeButton } from '../workItems/ChangeButton'
import type { WorkItemExtras } from '../workItems/workItem'
import { InspectionResult } from './InspectionResult'
import { storedInspection } from './inspection'
import { get_pdf } from './notice'
import { receiptOf } from './receipt'

const reviewRows = ({ rank_val, rank_reason, rank_user }: app.StoredInspection): RecordRow<app.StoredInspection>[] => [
  { label: '评分', value: () => <span class="record-warning">{`${rank_val ?? ''} 分`}</span> },
  {
    label: '审核结果',
    value: () => (
      <span class={rank_reason?.includes('审核不通过') ? 'record-warning' : 'review-passed'}>{rank_reason}</span>
    ),
  },
  { label: '督查备注', value: 'note' },
  { label: '督查人', value: 'rank_user' },
  { label: '督查时间', value: 'rank_time' },
  signatureRow(`${rank_user ?? ''}签名`, one => one.inspecter_sign),
]

/** A daily inspection that has been sent, with its review, its notice and its receipt. */
export default defineScreen<WorkItemExtras, { get_form_detail(task_work_guid: string): unknown }>(view => {
  const { task_table_info } = view.extras
  const ask = useAsk()
  const operates = codeOf(getState().is_oper) === 1
  let shown = task_table_info.task_work_guid
  const loaded = useRecord(askNewest => storedInspection(askNewest, shown))

  view.functions({
    get_form_detail(task_work_guid = shown) {
      shown = task_work_guid
      return loaded.load()
    },
  })

  const change = (): void => void view.open('pages/richang_form', { extras: { task_table_info } })

  return () => (
    <RecordPage
      title="检查详情"
      from={loaded}
      v-slots={{
        right: () => loaded.record && <ChangeButton of={loaded.record} onChange={change} />,
        default: (one: app.StoredInspection) => [
          <InspectionResult inspection={one}>{one.present_place && <p>现场：{one.present_place}</p>}</InspectionResult>,
          codeOf(one.ranked) === 1 && <RecordCard title="督查结果" record={one} rows={reviewRows(one)} />,
        ],
        footer: (one: app.StoredInspection) =>
          operates && [
            <Button onClick={() => get_pdf(ask, one.record_guid)}>整改通知书</Button>,
            <Button type="primary" onClick={() => sendSocket(receiptOf(one))}>
              打印
            </Button>,
          ],
      }}
    />
  )
})
