import { RecordCard, RecordPart, RecordRows } from '#blocks/record'
import type { View } from '#platform'
import { app, codeOf, isAmong } from '#requests'
import { Beginning } from './Beginning'
import { Examination, InspectionPhotos, Papers, place, result } from './inspected'
import { accepted, declared, Issuing, type Origin, signed, tests } from './official'
import { audited, DECIDED, INSPECTED, PASSED } from './results'

const state = app.DECLARATION_STATE

/** Officials also read an inspection that still awaits its audit. */
const IN_AUDIT = [state.awaitsAudit, state.awaitsFinalAudit]

/** Some servers tell the answer that was given in place of the one that was expected. */
const withAnswers = (one: app.Declaration): app.Declaration => ({
  ...one,
  inspect_check_list: one.inspect_check_list?.map(item => ({ ...item, check_res: item.check_res ?? item.right_item })),
})

interface ProcessedDeclarationProps {
  view: View<Origin & { data_title?: string }>
  record: app.Declaration
}

/** A declaration as officials read it: a part for each step that it has taken. */
export const ProcessedDeclaration = ({ view, record }: ProcessedDeclarationProps) => (
  <>
    <Beginning record={record} declared={declared(view)} accepted={accepted} />
    {isAmong(record.audit_state, [...INSPECTED, ...IN_AUDIT]) && (
      <RecordPart folds unfolded={view.extras.data_title === 'tuihui'} title="检疫检查资料">
        {isAmong(record.audit_state, [...PASSED, ...IN_AUDIT]) && [
          <Papers record={record} />,
          <Examination record={withAnswers(record)} />,
        ]}
        <RecordRows title="实验室检测" record={record} rows={tests} />
        <RecordRows title="检查结果" record={record} rows={result} />
        <RecordRows title="附加信息" record={record} rows={place} />
        {codeOf(record.audit_state) !== state.inspectionFailed && <InspectionPhotos record={record} />}
        <RecordRows record={record} rows={signed} />
      </RecordPart>
    )}
    {!!record.ad_sign && <RecordCard folds title="官方兽医审核结果资料" record={record} rows={audited('ad')} />}
    {!!record.ada_sign && <RecordCard folds title="A证审核结果资料" record={record} rows={audited('ada')} />}
    {isAmong(record.audit_state, DECIDED) && (
      <RecordPart folds title="检疫出证资料">
        <Issuing record={record} />
      </RecordPart>
    )}
  </>
)
