import { RecordCard, RecordPage, type RecordRow, useRecord } from '#blocks/record'
import { defineScreen } from '#platform'
import { app } from '#requests'
import { CounterpartHeader } from '#subjects/counterparts'
import { onlyOne } from '../daily/inspection'
import { ChangeButton } from '../workItems/ChangeButton'
import type { WorkItemExtras } from '../workItems/workItem'
import { examsOf, isAtFarm, type Sample, sampleOf } from './sample'

/** A quality check that has been sent. */
export default defineScreen<WorkItemExtras, { get_form_detail(task_work_guid?: string): unknown }>(view => {
  const item = view.extras.task_table_info
  const check = useRecord(ask => ask(app.GetQcheckDetail, [item.task_work_guid]).then(onlyOne))
  view.functions({ get_form_detail: check.load })

  const taken: RecordRow<app.StoredQualityCheck>[] = [
    { label: '样品名称', value: 'sample_name' },
    { label: '抽检数量', value: 'sample_cnt' },
    { label: '存栏(笼)数量', value: 'cp_scale', when: () => isAtFarm(item) },
    { label: '检查日期', value: record => sampleOf(record).check_date },
    { label: '检查人员', value: 'check_usernames' },
    { label: '备注', value: 'remark', otherwise: '无' },
  ]
  const found = examsOf(isAtFarm(item)).map(
    ({ field, label, choices }): RecordRow<Sample> => ({
      label,
      value: sample => choices.entries.find(({ value }) => value === sample[field])?.text ?? sample[field],
      otherwise: '未填写',
    }),
  )

  const content = (record: app.StoredQualityCheck) => [
    <CounterpartHeader of={record} />,
    <RecordCard title="抽样信息" record={record} rows={taken} />,
    <RecordCard title="检查项目" record={sampleOf(record)} rows={found} />,
  ]
  const change = (): void => void view.open('pages/zhijian_yzc_form', { extras: view.extras })
  const right = () => check.record && <ChangeButton of={check.record} onChange={change} />

  return () => <RecordPage title="质量监督抽检详情" from={check} v-slots={{ default: content, right }} />
})
