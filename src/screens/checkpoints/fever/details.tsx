import { RecordCard, RecordPage, type RecordRow, useRecord } from '#blocks/record'
import { defineScreen, type Screen } from '#platform'
import { app_qov, asText, type Operation, type RequestResult, readingOnSite } from '#requests'
import { quantityOf, resultOf, sampleOf } from './rows'

type Fields = Partial<app_qov.SlaughterSampling & app_qov.OriginSampling & app_qov.TraceSampling & app_qov.Disposal>
type Rows = RecordRow<Fields>[]

const head = ({ inspect_num }: Fields): string => `${asText(inspect_num)} 头`

const tested: Rows = [
  { label: '检测数量', value: test => quantityOf(test, '头') },
  { label: '采样类型', value: sampleOf },
  { label: '检测单位', value: 'jiance_organ_name' },
  { label: '检测结果', value: test => resultOf(test).text },
]

const entered: Rows = [
  { label: '录入人', value: 'input_username' },
  { label: '录入时间', value: 'input_time' },
]

/** A record that is only read. Each of these screens is told its key under another name. */
const detail = <Key extends string>(
  title: string,
  key: Key,
  from: Operation<[key: string], RequestResult<Fields>>,
  rows: Rows,
): Screen<Record<Key, string>> =>
  defineScreen<Record<Key, string>>(view => {
    const loaded = useRecord(ask => ask(from, [view.extras[key]], readingOnSite))
    const draw = (record: Fields) => <RecordCard record={record} rows={[...rows, ...entered]} />
    return () => <RecordPage title={title} from={loaded} v-slots={{ default: draw }} />
  })

export const transportTest = detail('仔猪种猪调运检测', 'param_inspect_guid', app_qov.getCDJYFZZW, [
  { label: '养殖场', value: 'cp_name' },
  { label: '检疫证号', value: 'quarantine_no' },
  { label: '调运数量', value: head },
  ...tested,
])

export const originCheck = detail('产地检疫症状检查', 'inspect_guid', app_qov.getCDJYFZZW, [
  { label: '养殖场', value: 'cp_name' },
  { label: '检疫数量', value: head },
  { label: '检查单位', value: 'jiance_organ_name' },
])

export const slaughterCheck = detail('屠宰检疫症状检查', 'param_fzzw_guid', app_qov.getModelFZZW, [
  { label: '屠宰场', value: 'cp_name' },
  { label: '检疫数量', value: quantityOf },
  { label: '检查单位', value: 'jiance_organ_name' },
])

export const traceTest = detail('监测排查追溯', 'param_fzzw_guid', app_qov.getJCCJFZZW, [
  { label: '被抽检对象', value: 'cp_name' },
  { label: '对象类型', value: 'cp_type_name' },
  { label: '抽检类别', value: 'fzzw_subtype_text' },
  { label: '种类', value: 'fzzw_zhonglei_text' },
  ...tested,
])

export const disposal = detail('无害化处理', 'fzzw_guid', app_qov.getWHHFZZW, [
  { label: '发生地', value: 'fashengdi' },
  { label: '种类', value: 'fzzw_zhonglei_text' },
  { label: '处理数量', value: quantityOf },
  { label: '处理方式', value: 'whh_method' },
])
