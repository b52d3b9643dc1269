import { dialBusiness } from '#blocks/phone'
import { RecordCard, RecordPage, type RecordRow, useRecord } from '#blocks/record'
import { defineScreen } from '#platform'
import { app_qov, entryOrClose } from '#requests'
import { addressOf, isFarm, isPlant, kindOf } from './filing'

const rows: RecordRow<app_qov.Filing>[] = [
  { label: '企业名称', value: 'ddd_name' },
  { label: '备案编号', value: 'ddd_docsn', otherwise: '-' },
  { label: '类型', value: kindOf },
  { label: '企业联系人', value: 'ddd_contact' },
  { label: '联系电话', value: 'ddd_telno', otherwise: '暂无', open: filing => () => dialBusiness(filing.ddd_telno) },
  { label: '企业地址', value: addressOf },
  { label: '年出栏量（头）', value: 'ddd_niannum', when: isFarm },
  { label: '年屠宰规模（万头）', value: 'ddd_niannum', when: isPlant },
  { label: '动物防疫条件合格证号', value: 'ddd_renzheng', when: filing => isFarm(filing) || isPlant(filing) },
  { label: '检测情况', value: 'ddd_jiance', when: isPlant },
  { label: '审核机关', value: 'ddd_auditorg' },
  { label: '创建时间', value: 'create_time' },
  { label: '创建人', value: 'create_username' },
  { label: '备注', value: 'ddd_remark', otherwise: '-' },
]

/** One filed enterprise, which the server finds by its name. */
export default defineScreen<{ ddd_name?: string | null; data_title?: string }>(view => {
  const filing = useRecord(ask => ask(app_qov.GetModelDDD2, [view.extras.ddd_name ?? ''], entryOrClose(view)))

  return () => (
    <RecordPage title="点对点备案详情" from={filing}>
      {(record: app_qov.Filing) => <RecordCard record={record} rows={rows} />}
    </RecordPage>
  )
})
