import { Button } from 'vant'
import { type Component, h } from 'vue'
import { sendSocket } from '#blocks/phone'
import { RecordPage, useRecord } from '#blocks/record'
import { defineScreen } from '#platform'
import { app, codeOf, getState } from '#requests'
import { AcceptanceForm } from './AcceptanceForm'
import { AuditForm } from './AuditForm'
import { DeclarationSoFar } from './DeclarationSoFar'
import { Endings } from './Endings'
import { InspectionForm } from './inspection/InspectionForm'
import { receiptOf } from './receipt'
import type { Opened, StepProps } from './step'

const state = app.DECLARATION_STATE

interface Step {
  form: Component<StepProps>
  waitsIn?: number
  notFor?: string
}

/**
 * The form of each work list, and the state in which a declaration waits for it. One that a colleague has accepted or inspected
 * since the list was loaded is only shown.
 */
const STEPS: Record<string, Step> = {
  to_shouli: { form: AcceptanceForm, waitsIn: state.declared },
  to_jianyi: { form: InspectionForm, waitsIn: state.accepted, notFor: 'JJR' },
  shenbao_audit: { form: AuditForm },
  a_audit: { form: AuditForm },
}

/** Where an official reads one declaration with all that has happened to it, and takes its next step. */
export default defineScreen<Opened, { get_form_detail(): unknown }>(view => {
  const { shenbao_guid, cert_no = '', data_title = '' } = view.extras
  const { rolecode } = getState()
  const step = STEPS[data_title]
  const declaration = useRecord(ask => ask(app.GetShenbaoInfoDetail2, [shenbao_guid, cert_no]))
  view.functions({ get_form_detail: declaration.load })

  const soFar = () => declaration.record && <DeclarationSoFar record={declaration.record} />
  const footer = (one: app.Declaration) =>
    codeOf(one.audit_state) === state.inspected && (
      <Button type="primary" onClick={() => sendSocket(receiptOf(one))}>
        打印检疫申报回执单
      </Button>
    )
  const right = () => <Endings />

  return () => {
    const { record } = declaration
    const now = codeOf(record?.audit_state)
    if (record && step && (step.waitsIn ?? now) === now && !(step.notFor && step.notFor === rolecode)) {
      return h(step.form, { record }, { default: soFar, right })
    }
    return (
      <RecordPage
        title={now === state.declared ? '检疫受理' : '申报详情'}
        from={declaration}
        v-slots={{ default: soFar, right, footer }}
      />
    )
  }
})
