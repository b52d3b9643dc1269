import { Button } from 'vant'
import { sendSocket } from '#blocks/phone'
import { RecordPage, RecordPart, type RecordRow, RecordRows, signatureRow, useRecord } from '#blocks/record'
import { confirm, defineScreen } from '#platform'
import { type app, codeOf, getState, useAsk } from '#requests'
import { pairOf } from '../shared/signers'
import type { WorkItemExtras } from '../shared/workItem'
import { InspectionResult } from './InspectionResult'
import { storedInspection } from './inspection'
import { get_pdf } from './notice'
import { receiptOf } from './receipt'

type Stored = app.StoredInspection

const reviewRows = ({ rank_val, rank_reason, rank_user }: Stored): RecordRow<Stored>[] => [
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
  const { is_oper, username } = getState()
  const operates = codeOf(is_oper) === 1
  let shown = task_table_info.task_work_guid
  const loaded = useRecord(askNewest => storedInspection(askNewest, shown))

  view.functions({
    get_form_detail(task_work_guid = shown) {
      shown = task_work_guid
      return loaded.load()
    },
  })

  /** Only those who signed it, and only from a page that lists the task. */
  function mayChange({ check_usernames }: Stored): boolean {
    const from = view.opener?.address
    const isListed = from === 'pages/JC_begin' || (from === 'pages/JC_active' && codeOf(task_table_info.is_last) === 0)
    return operates && isListed && !!username && pairOf(check_usernames).includes(username)
  }

  async function change(): Promise<void> {
    const text = '修改表单需检查人员、同行人员及被检查人员同时在场，并重新签名'
    if (await confirm(text, { title: '确认前往修改吗？' })) {
      await view.open('pages/richang_form', { extras: { task_table_info } })
    }
  }

  return () => (
    <RecordPage
      title="检查详情"
      from={loaded}
      v-slots={{
        right: () =>
          loaded.record &&
          mayChange(loaded.record) && (
            <button type="button" onClick={change}>
              修改
            </button>
          ),
        default: (one: Stored) => [
          <InspectionResult inspection={one}>{one.present_place && <p>现场：{one.present_place}</p>}</InspectionResult>,
          codeOf(one.ranked) === 1 && (
            <RecordPart title="督查结果">
              <RecordRows record={one} rows={reviewRows(one)} />
            </RecordPart>
          ),
        ],
        footer: (one: Stored) =>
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
