import dayjs from 'dayjs'
import { CellGroup } from 'vant'
import { defineComponent, reactive } from 'vue'
import { today } from '#blocks/dates'
import {
  ChoiceField,
  FormPage,
  newVerdict,
  type RecordForm,
  ShownField,
  STARRED,
  useLeavingQuestion,
  VerdictFields,
} from '#blocks/form'
import { app_truck, uploading } from '#requests'
import { Hint } from '../record/fields'
import { entryIn, labelOf, SCOPE_HINT, SCOPES } from '../record/vehicle'
import { ARE_YOU_SURE, auditOf, type StepProps, TITLE, verdictTexts } from './steps'

/** A filing holds for a year. */
export const validity = (start = today()) => ({
  valid_date_start: start,
  valid_date_end: dayjs(start).add(12, 'month').format('YYYY-MM-DD'),
})

/** The first audit, below the record that it is about. */
export const FirstAudit = defineComponent(
  (props: StepProps & { recorder: string }, { slots }) => {
    const audit = reactive({
      ...newVerdict(),
      incounty: entryIn(SCOPES, props.vehicle.incounty_original)?.value ?? '1',
    })
    const dates = () => (audit.passed ? validity() : { valid_date_start: '', valid_date_end: '' })
    const draft = useLeavingQuestion(audit)

    const record = (): app_truck.FirstAudit => ({
      ...auditOf(props.vehicle, audit),
      audit_state: audit.passed ? '1' : '-1',
      ...dates(),
      incounty: audit.incounty,
      remark: '',
    })

    const form: RecordForm = {
      draft,
      confirm: ARE_YOU_SURE,
      send: ask => ask(app_truck.PostAuditTruck, [record()], uploading),
      done: '初审成功！',
    }

    return () => (
      <FormPage title={TITLE} form={form} button={audit.passed ? '初审通过' : '初审不通过'} refuses={!audit.passed}>
        {slots.default?.()}
        <CellGroup inset title="选择初审结果：">
          <Hint text="仔细核对车辆备案资料，在此处选择初审结果！" />
          <VerdictFields
            verdict={audit}
            {...verdictTexts('初审')}
            signature={{ label: '审核人签字', position: props.position }}
          >
            <Hint text={SCOPE_HINT} />
            <ChoiceField {...STARRED} v-model={audit.incounty} label={labelOf('incounty')} choices={SCOPES} />
            <h3 class="record-title vehicle-subtitle">备案信息</h3>
            <ShownField label={labelOf('recorder')} value={props.recorder} />
            <ShownField label={labelOf('valid_date_start')} value={dates().valid_date_start} />
            <ShownField label={labelOf('valid_date_end')} value={dates().valid_date_end} />
          </VerdictFields>
        </CellGroup>
      </FormPage>
    )
  },
  { props: ['vehicle', 'position', 'recorder'] },
)
