import { CellGroup } from 'vant'
import { defineComponent, reactive, type SetupContext } from 'vue'
import { FormPage, newVerdict, type RecordForm, useLeavingQuestion, VerdictFields } from '#blocks/form'
import { usePosition } from '#blocks/phone'
import { toast, useView, type View } from '#platform'
import { app, unlessDone } from '#requests'
import type { Opened, StepProps, StepSlots } from './step'

/** A passed inspection is audited by the official veterinarian, and once more for a certificate of class A. */
export const AuditForm = defineComponent(
  (props: StepProps, { slots }: SetupContext<[], StepSlots>) => {
    const isFinal = (useView() as View<Opened>).extras.data_title === 'a_audit'
    const [shenhe_name, shenhe_sign] = isFinal ? ['A证', '审核人'] : ['官方兽医', '官方兽医']
    const verdict = reactive(newVerdict())
    const signature = { label: `${shenhe_sign}签字`, position: usePosition() }
    const draft = useLeavingQuestion(verdict)

    const form: RecordForm = {
      draft,
      tell: toast,
      confirm: false,
      send(ask) {
        const { image, longitude, latitude, time } = verdict.signature
        return ask(
          app.PostAuditShenbaoInfo,
          [props.record.shenbao_guid, verdict.passed ? 1 : 0, verdict.reason, image, longitude, latitude, time],
          { isRefusal: unlessDone },
        )
      },
    }

    return () => (
      <FormPage
        title="申报详情"
        form={form}
        button={verdict.passed ? '审核通过' : '审核不通过'}
        refuses={!verdict.passed}
        v-slots={{ right: slots.right }}
      >
        {slots.default?.()}
        <CellGroup inset title={`${shenhe_name}审核`}>
          <VerdictFields verdict={verdict} label="审核结果" answers="审核通过/审核不通过" signature={signature} />
        </CellGroup>
      </FormPage>
    )
  },
  { props: ['record'] },
)
