import { Button } from 'vant'
import { Label } from '#blocks/list'
import { ofCategory, photoRow, RecordCard, RecordPage, type RecordRow, signatureRow, useRecord } from '#blocks/record'
import { defineScreen, link } from '#platform'
import { type app_qov, codeOf } from '#requests'
import { RELEASE } from '../RoadCheckRow'
import { FINDINGS, HANDLING, type Line, MARKED, PAPERS, PEOPLE, SIGNER, STRIPS, TITLE } from './fields'
import { getDetail } from './getDetail'

type Check = app_qov.RoadCheck
type Rows = RecordRow<Check>[]

/** Only the short record says whether certificate and goods match. */
const isExtended = (check: Check): boolean => !(Number(check.result_zhengwu) > 0)

const extended = (lines: Line[]): Rows => lines.map(({ name, label }) => ({ label, value: name, when: isExtended }))

function passage({ tongxing_qk, result_fangxing }: Check) {
  const release = RELEASE[String(result_fangxing)]
  return release ? <Label text={String(tongxing_qk || release.text)} colour={release.colour} /> : tongxing_qk
}

const RESULTS: Rows = [
  { label: '证物是否相符', value: 'result_zhengwu_text', when: check => !isExtended(check) },
  ...extended(FINDINGS),
  {
    label: '畜禽标识',
    value: ({ is_biaoshi }) =>
      codeOf(is_biaoshi) === 0
        ? ''
        : (MARKED.entries.find(({ value }) => value === String(is_biaoshi))?.text ?? is_biaoshi),
    when: isExtended,
  },
  { label: '重大动物疫情', value: 'zddwyqqk', when: isExtended },
  { label: '现场是否消毒', value: 'result_xianchang_text', when: check => Number(check.result_xianchang) > 0 },
  { label: '症状描述', value: 'remark' },
]

const evidence = ({ photo_list }: Check): Rows => [
  ...STRIPS.map((label, type) => photoRow<Check>(label, () => ofCategory(photo_list, type))),
  ...[1001, 1002]
    .flatMap(type => ofCategory(photo_list, type).slice(-1))
    .map(({ file_remark, file_path }) => signatureRow<Check>(file_remark || SIGNER, () => file_path)),
]

const ENTERED: Rows = [
  { label: '检查单位', value: 'jiance_organ_name' },
  { label: '录入人', value: 'input_username' },
  { label: '录入时间', value: 'input_time' },
  { label: '记录编号', value: 'fzzw_sysno' },
]

/** One road check, with the ways to its checkpoint, its filing and its slaughterhouse. */
export default defineScreen<{ fzzw_guid?: string; data_title?: string }, { getDetail(): unknown }>(view => {
  const { fzzw_guid = '', data_title = '' } = view.extras
  const loaded = useRecord(ask => getDetail(ask, view, fzzw_guid))
  view.functions({ getDetail: loaded.load })
  const cameFromCheckpoint = ['gljcz', 'fzzw_detail_glfy'].includes(data_title)

  const edit = (): void =>
    void view.open('pages/qov/fzzw_glfy_form', { extras: { fzzw_guid, title: TITLE, data_title: 'glfy' } })

  const toCheckpoint = ({ gljcz_guid }: Check) =>
    link('pages/qov/cp_gljc_detail_main', {
      extras: { data_title: 'fzzw_detail_glfy', gljcz_guid: String(gljcz_guid ?? '') },
    })

  const toFiling = ({ ddd_name }: Check) =>
    link('pages/qov/cp_ba_detail', { extras: { data_title, ddd_name: String(ddd_name) } })

  const toSlaughterhouse = ({ daoda_cpguid, daoda_cpname }: Check) =>
    link('tzpages/cp_tuzai_detail', {
      extras: { cp_guid: String(daoda_cpguid), cp_name: String(daoda_cpname ?? '') },
    })

  const stop: Rows = [
    { label: '通行情况', value: passage },
    { label: '检查站', value: 'gljcz_name', open: check => !cameFromCheckpoint && toCheckpoint(check) },
    { label: '检查站地址', value: 'gljcz_address', otherwise: '-' },
    { label: '检查时间', value: 'caiyang_date' },
  ]

  const transport: Rows = [
    { label: '检疫证号', value: 'quarantine_no' },
    { label: '车牌号', value: 'truck_no', otherwise: '-' },
    { label: '动物/产品种类', value: 'anm_type_name' },
    { label: '调运数量', value: check => [check.diaoyun_num, check.diaoyun_num_unit].join(' ') },
    { label: '用途', value: 'yongtu', otherwise: '无' },
    { label: '起运地', value: 'startaddr', otherwise: '-' },
    { label: '到达地', value: 'endaddr', otherwise: '-' },
    { label: '运输备案', value: 'ddd_name', when: check => check.ddd_name, open: toFiling },
    { label: '到达屠宰场', value: 'daoda_cpname', when: check => check.daoda_cpguid, open: toSlaughterhouse },
  ]

  function parts(check: Check) {
    const part = (rows: Rows, title?: string) =>
      rows.some(({ when }) => !when || when(check)) && <RecordCard title={title} record={check} rows={rows} />
    return [
      part(stop),
      part(transport, '运输信息'),
      part(extended(PEOPLE), '货主与承运人'),
      part(extended(PAPERS), '证明信息'),
      part(RESULTS, '检查结果'),
      part(extended(HANDLING), '处理与处罚'),
      part(evidence(check), '照片与签字'),
      part(ENTERED),
    ]
  }

  const footer = ({ priv_edit }: Check) =>
    codeOf(priv_edit) === 1 && (
      <Button type="primary" onClick={edit}>
        修改
      </Button>
    )

  return () => <RecordPage title="公路检疫检查详情" from={loaded} v-slots={{ default: parts, footer }} />
})
