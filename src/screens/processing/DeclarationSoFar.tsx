import { defineComponent, watch } from 'vue'
import { AnsweredPhotos, RecordPart, RecordRows } from '#blocks/record'
import { useView, type View } from '#platform'
import { app, codeOf, isAmong } from '#requests'
import { LinkedRecords, useLinkedRecords } from '../certificates/linked'
import { slots } from '../declaration/detail/declared'
import { HerdTest } from '../declaration/detail/HerdTest'
import { Examination, InspectionPhotos, Papers } from '../declaration/detail/Inspection'
import { Issuing } from '../declaration/detail/Issuing'
import { place, result } from '../declaration/detail/inspected'
import { audited } from '../declaration/detail/results'
import { DECIDED } from '../declaration/detail/stages'
import { Heading } from './Heading'
import { accepted, declared, signed, tests } from './rows'
import type { Opened, StepProps } from './step'

const state = app.DECLARATION_STATE
const PASSED = [state.inspected, state.awaitsAudit, state.awaitsFinalAudit, state.certified]
const INSPECTED = [...PASSED, state.inspectionFailed, state.certificateRefused]

/** Some servers tell the answer that was given in place of the one that was expected. */
const withAnswers = (one: app.Declaration): app.Declaration => ({
  ...one,
  inspect_check_list: one.inspect_check_list?.map(item => ({ ...item, check_res: item.check_res ?? item.right_item })),
})

/** A declaration as officials read it: a part for each step that it has taken. */
export const DeclarationSoFar = defineComponent(
  (props: StepProps) => {
    const view = useView() as View<Opened>
    const { data_title } = view.extras
    const declaredRows = declared(view)

    const isCertified = (): boolean => codeOf(props.record.audit_state) === state.certified
    const linked = useLinkedRecords()
    watch(
      () => props.record,
      ({ hege_no, stz_guid }) => isCertified() && hege_no && linked.load(hege_no, { withTrip: !!stz_guid }),
      { immediate: true },
    )

    const inspection = (one: app.Declaration) => (
      <RecordPart folds unfolded={data_title === 'tuihui'} title="检疫检查资料">
        {isAmong(one.audit_state, PASSED) && [<Papers record={one} />, <Examination record={withAnswers(one)} />]}
        <RecordRows title="实验室检测" record={one} rows={tests} />
        <RecordRows title="检查结果" record={one} rows={result} />
        <RecordRows title="附加信息" record={one} rows={place} />
        {codeOf(one.audit_state) !== state.inspectionFailed && <InspectionPhotos record={one} />}
        <RecordRows record={one} rows={signed} />
      </RecordPart>
    )

    return () => {
      const one = props.record
      return [
        <Heading record={one} />,
        <RecordPart folds title="检疫申报资料">
          <RecordRows record={one} rows={declaredRows} />
          <AnsweredPhotos blocks={slots(one, 'shenbao')} photos={one.photo_list ?? []} />
          <HerdTest record={one} />
        </RecordPart>,
        !!one.shouli_username && (
          <RecordPart folds title="受理结果资料">
            <RecordRows record={one} rows={accepted} />
          </RecordPart>
        ),
        isAmong(one.audit_state, INSPECTED) && inspection(one),
        !!one.ad_sign && (
          <RecordPart folds title="官方兽医审核结果资料">
            <RecordRows record={one} rows={audited('ad')} />
          </RecordPart>
        ),
        !!one.ada_sign && (
          <RecordPart folds title="A证审核结果资料">
            <RecordRows record={one} rows={audited('ada')} />
          </RecordPart>
        ),
        isAmong(one.audit_state, DECIDED) && (
          <RecordPart folds title="检疫出证资料">
            <Issuing record={one} />
          </RecordPart>
        ),
        isCertified() && <LinkedRecords from={linked} trackDetail={one} />,
      ]
    }
  },
  { props: ['record'] },
)
