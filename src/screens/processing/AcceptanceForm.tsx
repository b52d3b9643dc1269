import { Button, CellGroup } from 'vant'
import { defineComponent, reactive, type SetupContext } from 'vue'
import { today } from '#blocks/dates'
import {
  ChoiceField,
  choicesOf,
  DateField,
  FormPage,
  NoteField,
  type RecordForm,
  type Submitting,
  useLeavingQuestion,
  usePresetDays,
  useSubmission,
} from '#blocks/form'
import { alert, prompt, toast } from '#platform'
import { type Ask, alertResult, app, type Envelope, unlessDone, writing } from '#requests'
import type { StepProps, StepSlots } from './step'

const PLACES = choicesOf('养殖场', '检疫申报点')

/** An official takes a declaration on and plans the inspection, or refuses it with a reason. */
export const AcceptanceForm = defineComponent(
  (props: StepProps, { slots }: SetupContext<[], StepSlots>) => {
    const { shenbao_guid, with_files } = props.record
    const plan = reactive({ check_date: today(), expect_check_area: '养殖场', with_files: with_files ?? '' })
    const draft = useLeavingQuestion(plan)
    usePresetDays(plan)

    const send = (ask: Ask, decided: Omit<app.Acceptance, 'shenbao_guid'>) =>
      ask(app.PostShouliShenbaoInfo, [{ shenbao_guid, ...decided }], {
        ...writing,
        wait: '正在提交受理表单…',
        isRefusal: unlessDone,
        refused: alertResult,
      })

    const either = { draft, confirm: false, after: () => void alert('提交成功！') } as const

    const accepting: RecordForm<Envelope<string>> = {
      ...either,
      tell: toast,
      send: ask => send(ask, { res: 1, remark: '', ...plan }),
    }

    const refusal: RecordForm<Envelope<string>, string> = {
      ...either,
      async prepare() {
        const reason = (await prompt('添加不受理理由', { title: '不受理', hint: '不通过理由' }))?.trim()
        if (reason === '') await alert('不受理理由不能为空！')
        return reason || undefined
      },
      send: (ask, _place, remark) =>
        send(ask, { res: 0, remark, check_date: '', with_files: '', expect_check_area: '' }),
    }
    const refusing = useSubmission(refusal)

    // Neither can be tapped while the other is on its way: they contradict each other.
    const footer = ({ submit, busy }: Submitting) => [
      <Button type="danger" plain disabled={busy || refusing.busy.value} onClick={refusing.submit}>
        受理不通过
      </Button>,
      <Button type="primary" disabled={busy || refusing.busy.value} onClick={submit}>
        受理通过
      </Button>,
    ]

    return () => (
      <FormPage title="检疫受理" form={accepting} v-slots={{ right: slots.right, footer }}>
        {slots.default?.()}
        <CellGroup inset title="检疫受理">
          <DateField
            label="计划检疫时间"
            required
            whenMissing="请选择计划检疫时间"
            earliest={() => new Date()}
            // The form may stay open until the day that was chosen has passed.
            objection={() => (plan.check_date < today() ? '计划检疫时间不能早于今天' : undefined)}
            v-model={plan.check_date}
          />
          <ChoiceField label="检疫地点" required choices={PLACES} v-model={plan.expect_check_area} />
          <NoteField label="备注" placeholder="需要准备的材料" v-model={plan.with_files} />
        </CellGroup>
      </FormPage>
    )
  },
  { props: ['record'] },
)
