import { RecordCard, RecordPage, type RecordRow, signatureRow, useRecord } from '#blocks/record'
import { defineScreen } from '#platform'
import { codeOf, readingOnSite, tzapp } from '#requests'

type Inspection = tzapp.StoredMeatInspection

const measured = (label: string, field: keyof Inspection, unit = '头'): RecordRow<Inspection> => ({
  label,
  value: inspection => `${inspection[field]} ${unit}`,
  when: inspection => codeOf(inspection[field]) !== undefined,
})

const ROWS: RecordRow<Inspection>[] = [
  { label: '货主姓名', value: 'owner' },
  measured('屠宰数量', 'tuzai_num'),
  measured('检验数量', 'inspect_num'),
  measured('合格数量', 'qualified_num'),
  measured('不合格数量', 'unqualified_num'),
  measured('不可食用部分', 'unable_eat_num', '公斤'),
  measured('可食用部分', 'enable_eat_num', '公斤'),
  { label: '是否入库', value: ({ is_ruku }) => ['否', '是'][codeOf(is_ruku) ?? -1] },
  { label: '录入人', value: 'qcm_name' },
  { label: '检验时间', value: 'input_time' },
  signatureRow('检验员签名', ({ zjy_sign }) => zjy_sign),
]

export default defineScreen<{ quality_insepct_guid: string }>(view => {
  const inspection = useRecord(ask => ask(tzapp.GetrpModel, [view.extras.quality_insepct_guid], readingOnSite))
  const body = (record: Inspection) => <RecordCard record={record} rows={ROWS} />
  return () => <RecordPage title="肉品检验详情" from={inspection} v-slots={{ default: body }} />
})
