import { CellGroup } from 'vant'
import { defineComponent, reactive } from 'vue'
import { FormPage, noSignature, type RecordForm, SignatureField, TextField, useLeavingQuestion } from '#blocks/form'
import { usePosition } from '#blocks/phone'
import { type LoadedRecord, RecordPage, RecordPart, type RecordRow, RecordRows, useRecord } from '#blocks/record'
import { defineScreen } from '#platform'
import { app_qov, codeOf, getState, readingOnSite, signedAs, writingOnSite } from '#requests'
import { SelfTestPanel } from '#subjects/certificates'
import type { Shown } from './feverList'
import { isAudited } from './rows'

type Test = app_qov.SlaughterTest

const audited: RecordRow<Test>[] = [
  { label: '审核人', value: 'audit_username', when: isAudited },
  { label: '审核时间', value: 'audit_time', when: isAudited },
]

/** The signature that is due has its own field here. */
const sheet = (test: Test) => (
  <RecordPart>
    <SelfTestPanel test={{ ...test, priv_audit: 0 }} />
    <RecordRows title="审核信息" record={test} rows={audited} />
  </RecordPart>
)

/** A second person passes a self-test by signing below it. */
const Audit = defineComponent(
  (props: { test: Test; from: LoadedRecord<Test> }) => {
    const signed = reactive({ name: getState().username ?? '', signature: noSignature() })
    const position = usePosition('0')
    const draft = useLeavingQuestion(signed)

    const form: RecordForm = {
      draft,
      confirm: '确认审核通过这条自检记录？',
      send(ask) {
        const { fzzw_guid } = props.test
        const audit = { fzzw_guid, ...signedAs('second_sign', signed.signature), second_sign_name: signed.name }
        return ask(app_qov.AuditFZZWZJ, [audit], writingOnSite)
      },
      done: '操作成功！',
    }

    return () => (
      <FormPage title="非洲猪瘟自检" form={form} from={props.from} button="审核通过">
        {sheet(props.test)}
        <CellGroup inset>
          <TextField label="审核人" required v-model={signed.name} />
          <SignatureField
            label="官方兽医签字"
            required
            whenMissing="请官方兽医签字！"
            position={position}
            v-model={signed.signature}
          />
        </CellGroup>
      </FormPage>
    )
  },
  { props: ['test', 'from'] },
)

/** An official's sampling at a slaughterhouse, or that slaughterhouse's own test. */
export default defineScreen<{ param_fzzw_guid: string } & Partial<Shown>>(view => {
  const loaded = useRecord(ask => ask(app_qov.getModelFZZW, [view.extras.param_fzzw_guid], readingOnSite))
  return () => {
    const test = loaded.record
    if (test && codeOf(test.priv_audit) === 1) return <Audit test={test} from={loaded} />
    const title = ['非洲猪瘟检测', '非洲猪瘟自检', '非洲猪瘟抽检'][codeOf(test?.fzzw_type) ?? 0] ?? ''
    return <RecordPage title={title} from={loaded} v-slots={{ default: sheet }} />
  }
})
