import { computed, defineComponent } from 'vue'
import { RecordCard, type RecordRow, signatureRow } from '#blocks/record'
import type { app } from '#requests'
import { CounterpartHeader } from '#subjects/counterparts'
import { CheckItems } from '../checkTable/CheckItems'
import { checkTableOf, storedFindings } from '../checkTable/checkTable'
import { resultBody } from '../checkTable/itemBodies'
import { pairOf } from '../workItems/signers'
import { checkTimeOf } from './inspection'
import './daily.css'

function rowsOf(inspection: app.StoredInspection): RecordRow<app.StoredInspection>[] {
  const [inspector, coInspector] = pairOf(inspection.check_usernames)
  const findings = storedFindings(inspection).join('\n')
  return [
    { label: '不合格项', value: () => findings && <span class="check-findings">{findings}</span>, otherwise: '无' },
    { label: '计划整改日期', value: 'fix_date', when: () => findings },
    { label: '检查人员', value: 'check_usernames' },
    { label: '检查备注', value: 'remark' },
    signatureRow(`${inspection.responsor ?? ''}签字`, one => one.cp_sign, ''),
    signatureRow(`${inspector}签字`, one => one.check_sign1, ''),
    signatureRow(`${coInspector}签字`, one => one.check_sign2),
  ]
}

/** A daily inspection that has been sent, as its inspector and its reviewer read it. Its children are lines of the header. */
export const InspectionResult = defineComponent(
  (props: { inspection: app.StoredInspection }, { slots }) => {
    const table = computed(() => checkTableOf(props.inspection, { answered: true }))
    return () => [
      <CounterpartHeader of={props.inspection}>
        <p>完成：{checkTimeOf(props.inspection)}</p>
        {slots.default?.()}
      </CounterpartHeader>,
      <CheckItems table={table.value} body={resultBody} />,
      <RecordCard title="检查结果" record={props.inspection} rows={rowsOf(props.inspection)} />,
    ]
  },
  { props: ['inspection'] },
)
