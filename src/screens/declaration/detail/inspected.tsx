import type { FunctionalComponent } from 'vue'
import { Radios } from '#blocks/answers'
import { PhotoStrip } from '#blocks/photos'
import { Answer, AnsweredPhotos, type RecordRow, RecordRows, Signed } from '#blocks/record'
import { app, codeOf, switchOf } from '#requests'
import { type DeclarationRow, slots } from './declared'

// What an official found at the animals, in the pieces from which screens put it together.

/** A question that was answered with yes (1) or no (0). */
interface Answered {
  text: string
  answer: unknown
}

/** Questions with their answers, which nobody can change any more. */
export const answers = (list: Answered[]): RecordRow<object>[] =>
  list.map(({ text, answer }, place) => ({
    label: `${place + 1}. ${text}：`,
    value: () => <Answer of="是/否" is={codeOf(answer) ?? 0} />,
  }))

const PAPERS = [
  '是否建立养殖档案',
  '是否佩戴畜禽标识',
  '是否用餐厨剩余物饲喂',
  '饲养场6个月内未发生疫病',
  '是否进行强制免疫',
  '是否使用未经批准的兽药',
]

/** What was asked about the farm's papers. Older records don't carry the questions, which were always the same then. */
export function papers({ inspect_check_items, material, yongtu }: app.Declaration): Answered[] {
  if (!inspect_check_items) return []
  const given = inspect_check_items.split(',')
  const asked = material?.length
    ? material
    : [...PAPERS, ...(yongtu === '种用' ? ['是否有《种畜禽生产经营许可证》'] : [])]
  return asked.map((text, place) => ({ text, answer: given[place] }))
}

/** What was examined on single animals, or on the herd. */
export const examined = ({ inspect_check_list }: app.Declaration, aim: 'single' | 'group'): Answered[] =>
  (inspect_check_list ?? [])
    .filter(({ aim_type }) => aim_type === aim)
    .map(({ check_item, check_res }) => ({ text: check_item, answer: check_res }))

type LaboratoryTest = NonNullable<app.Declaration['lab_check_list']>[number]

/** The tests, each on a line that begins as `named` says and ends with its result. */
export const laboratory = (named: (test: LaboratoryTest, place: number) => string): DeclarationRow[] => [
  { label: '是否需要实验室检测', value: ({ lab_check }) => (codeOf(lab_check) ? '是' : '否') },
  {
    label: '检测项目',
    value: ({ lab_check_list }) =>
      lab_check_list
        ?.map((test, place) => `${named(test, place)}，${codeOf(test.check_res) === 1 ? '合格' : '不合格'}`)
        .join('\n'),
    when: ({ lab_check, lab_check_list }) => codeOf(lab_check) === 1 && lab_check_list?.length,
  },
]

export const conforms = ({ res_detail }: app.Declaration): boolean => codeOf(res_detail) === 1
const failed = ({ res_detail }: app.Declaration): boolean => codeOf(res_detail) === 0

export const passedCount: DeclarationRow = {
  label: '符合检疫合格数量',
  value({ cp_type_name_abb, pass_num, shenbao_unit, shenqing_cnt }) {
    const passed = [cp_type_name_abb, pass_num, shenbao_unit].join('')
    const isLess = Number(pass_num) < Number(shenqing_cnt)
    return isLess ? <strong class="record-warning">{passed}（少于申报数量）</strong> : passed
  },
  when: one => conforms(one) && codeOf(one.audit_state) !== app.DECLARATION_STATE.inspectionFailed,
}

export const result: DeclarationRow[] = [
  { label: '是否符合检疫规定', value: one => (conforms(one) ? '是' : '否') },
  passedCount,
  { label: '法定检疫对象数量', value: 'handle_obj_cnt', when: failed },
  { label: '其他数量', value: 'handle_other_cnt', when: failed },
  { label: '一般处理', value: 'handle_way', otherwise: '-', when: failed },
  { label: '无害化处理', value: 'whh_way', when: failed },
  { label: '无害化处理数量', value: 'whh_num', when: failed },
  { label: '检疫处理通知单编号', value: 'inform_bill_no', when: failed },
  { label: '备注', value: 'audit_reason', when: one => !conforms(one) },
]

export const isAtFarm = ({ is_present }: app.Declaration): boolean => codeOf(is_present) === 1

export const where: DeclarationRow = {
  label: '检查方式',
  value: one => (isAtFarm(one) ? '养殖场现场检疫' : '出证点现场检疫'),
}

export const place: DeclarationRow[] = [
  where,
  { label: '出证地点', value: 'cz_town', when: one => switchOf('CZAREA') === 1 && one.cz_town && !failed(one) },
]

/** Pictures of the clinical examination have blocks of their own. */
export const HERD_BLOCK = 94
export const SINGLE_BLOCK = 95

export const AGENT_RESULTS = [
  { value: '0', text: '阴性' },
  { value: '1', text: '阳性' },
]

/** Tests for lean-meat agents, and the id of the block of pictures beside which they stand. */
export const AGENTS = [
  ['盐酸克伦特罗', 'yskltl'],
  ['莱克多巴胺', 'lkdba'],
  ['沙丁胺醇', 'sdac'],
] as const
export const AGENTS_BLOCK = 42

export const agents: DeclarationRow[] = AGENTS.map(([label, field]) => ({
  label,
  value: one => <Radios disabled entries={AGENT_RESULTS} modelValue={String(one[field] ?? '')} />,
}))

export const coInspector: DeclarationRow = { label: '协检员签字', value: ({ jdysign }) => <Signed path={jdysign} /> }

type Piece = FunctionalComponent<{ record: app.Declaration }>

export const Papers: Piece = ({ record }) => (
  <RecordRows title="查验材料与疫情调查" record={record} rows={answers(papers(record))} />
)

export const Examination: Piece = ({ record }) => {
  if (!record.inspect_check_list) return null
  // They are taken also where nothing is asked.
  const photos = (label: string, block: number): RecordRow<object>[] => {
    const stored = (record.inspect_photos ?? []).filter(({ file_id }) => codeOf(file_id) === block)
    return stored.length ? [{ label, value: () => <PhotoStrip stored={stored} /> }] : []
  }
  const herd = [...answers(examined(record, 'group')), ...photos('群体照片', HERD_BLOCK)]
  const single = [...answers(examined(record, 'single')), ...photos('个体照片', SINGLE_BLOCK)]
  return (
    <>
      <RecordRows title="临床检查：(1) 群体检查" record={record} rows={herd} />
      <RecordRows title="临床检查：(2) 个体检查" record={record} rows={single} />
    </>
  )
}

/** These are taken only at the farm. */
export const InspectionPhotos: Piece = ({ record }) =>
  isAtFarm(record) ? (
    <AnsweredPhotos
      blocks={slots(record, 'cdjianyi')}
      photos={record.inspect_photos ?? []}
      beside={({ id }) => codeOf(id) === AGENTS_BLOCK && <RecordRows record={record} rows={agents} />}
    />
  ) : null
