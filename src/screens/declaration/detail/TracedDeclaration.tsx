import { Answer, RecordCard, RecordPart, type RecordRow, RecordRows } from '#blocks/record'
import type { View } from '#platform'
import { app, codeOf, isAmong } from '#requests'
import { Beginning } from './Beginning'
import { countOf, type DeclarationRow, earTags } from './declared'
import { answers, conforms, InspectionPhotos, papers, passedCount, where } from './inspected'
import { farmLink, Issuing, type Origin, plateLink, signed } from './official'
import { acceptor, acceptorSigned, DECIDED, INSPECTED, PASSED, plannedDay } from './results'

const state = app.DECLARATION_STATE

const hasFailed = ({ audit_state }: app.Declaration): boolean => codeOf(audit_state) === state.inspectionFailed

const declared = (view: View<Origin>): DeclarationRow[] => [
  { label: '检疫编号', value: 'cdjy_no' },
  { label: '货主', value: 'huozhu' },
  { label: '身份证号', value: 'hz_idcard' },
  { label: '联系电话', value: 'hz_telno' },
  plateLink(view),
  { label: '备案证号', value: 'truck_num', otherwise: '待定' },
  { label: '动物种类', value: 'zhonglei' },
  { label: '用途', value: 'yongtu' },
  { label: '定位地点', value: 'qiyun' },
  { label: '启运地点', value: 'cp_address' },
  { label: '到达地点', value: 'daoda' },
  farmLink(view),
  { label: '栏位数量', value: countOf },
  { label: '备注', value: 'remark' },
  earTags('erbiaonos'),
  earTags('ernos_handled'),
]

const accepted: DeclarationRow[] = [...acceptor, plannedDay, { label: '备注', value: 'shouli_remark' }, acceptorSigned]

const result: DeclarationRow[] = [
  { label: '是否检查合格', value: one => (conforms(one) ? '是' : '否') },
  { ...passedCount, when: one => !hasFailed(one) },
  { label: '出证地点', value: 'cz_town', when: one => one.cz_town },
  { label: '备注', value: 'audit_reason', when: one => !conforms(one) },
]

/** What was asked before records carried their own questions, each with the answer that holds where none is given. */
const QUESTIONS = [
  ['是否经强制免疫病在有效期内', '是/否', '1'],
  ['养殖档案是否符合规定', '符合/不符合', '1'],
  ['畜禽标识是否符合规定', '符合/不符合', '1'],
  ['养殖场疫情（六个月内）', '有/无', '0'],
  ['是否疫区', '是/否', '0'],
] as const

/** The inspector's answers about the farm, under the questions to which they were given. */
function sheetOf(record: app.Declaration): RecordRow<object>[] {
  if (record.material?.length) return answers(papers(record))
  const given = (record.inspect_check_items ?? '').split(',')
  return [
    ...QUESTIONS.map(([label, words, usual], place) => ({
      label,
      value: () => <Answer of={words} is={given[place] ?? usual} />,
    })),
    // The last answer is free text, which may hold commas of its own.
    { label: '其他项目检查', value: () => given.slice(QUESTIONS.length).join(',') },
  ]
}

/** The declaration behind a certificate, with a part for each step that it has taken. */
export const TracedDeclaration = ({ view, record }: { view: View<Origin>; record: app.Declaration }) => (
  <>
    <Beginning record={record} declared={declared(view)} accepted={accepted} />
    {isAmong(record.audit_state, INSPECTED) && (
      <RecordPart folds title="检疫检查资料">
        <RecordRows record={record} rows={[where]} />
        <RecordRows title="检查结果" record={record} rows={result} />
        {isAmong(record.audit_state, PASSED) && !!record.inspect_check_items && (
          <RecordCard folds title="查验材料与疫情调查" record={record} rows={sheetOf(record)} />
        )}
        {!hasFailed(record) && <InspectionPhotos record={record} />}
        <RecordRows record={record} rows={signed} />
      </RecordPart>
    )}
    {isAmong(record.audit_state, DECIDED) && (
      <RecordPart folds title="检疫出证资料">
        <Issuing title="出证回填" record={record} />
      </RecordPart>
    )}
  </>
)
