import { Button, CellGroup } from 'vant'
import { reactive, ref } from 'vue'
import { noSignature, SignatureField, useLeavingQuestion } from '#blocks/form'
import { TextButton } from '#blocks/page'
import { usePosition } from '#blocks/phone'
import { RecordCard, RecordPage, useRecord } from '#blocks/record'
import { alert, defineScreen, prompt } from '#platform'
import { app_qov, codeOf, entryOrClose, isAmong, type Policy, useAsk, whenStatus, writingOnSite } from '#requests'
import { auditCodes } from './applications'
import { applicant, audits, farm } from './rows'

type Application = app_qov.FilingApplication

const mayAudit = ({ priv_audit }: Application): boolean => isAmong(priv_audit, [1, 2])

/** One application for a filing. The server says who may change it, and who may pass or fail its next audit. */
export default defineScreen<{ ddd_guid?: string }, { getDetail(): unknown }>(view => {
  const { ddd_guid = '' } = view.extras
  const ask = useAsk()
  const position = usePosition('0')
  const signature = ref(noSignature())
  useLeavingQuestion(reactive({ signature }))
  const loading = entryOrClose(view)
  const application = useRecord(ask => ask(app_qov.GetModelDDDSQ, [ddd_guid], loading))
  view.functions({ getDetail: application.load })

  async function submitForm({ ddd_state }: Application, verdict: 'pass' | 'fail'): Promise<void> {
    const { image, longitude, latitude, time } = signature.value
    if (!image) return alert('请先签字后再提交')
    const reason = verdict === 'pass' ? '' : await prompt('请输入不通过原因：', { title: '审核不通过' })
    if (reason === undefined) return
    // Without a reply nobody knows where the application stands now, so it has to be opened anew.
    const policy: Policy = {
      ...writingOnSite,
      lost: reply => reply === null || whenStatus(-9)(reply),
      failed: loading.failed,
    }
    const code = auditCodes(ddd_state)[verdict]
    if (!(await ask(app_qov.PostAuditDDDSQ, [ddd_guid, code, reason, image, longitude, latitude, time], policy))) return
    view.close()
  }

  function edit(): void {
    void view.open('tzpages/form_dddba', { extras: { ddd_guid, title: '备案申请', data_title: 'glfy' } })
  }

  const right = () => codeOf(application.record?.priv_edit) === 1 && <TextButton onClick={edit}>修改</TextButton>

  const content = (record: Application) => [
    <RecordCard title="养殖场" record={record} rows={farm} />,
    <RecordCard title="申请单位" record={record} rows={applicant} />,
    audits.some(({ when }) => when?.(record)) && <RecordCard title="审核记录" record={record} rows={audits} />,
    mayAudit(record) && (
      <CellGroup inset>
        <SignatureField v-model={signature.value} label="审核人签名" position={position} />
      </CellGroup>
    ),
  ]

  const footer = (record: Application) =>
    mayAudit(record) && [
      <Button type="danger" plain onClick={() => submitForm(record, 'fail')}>
        不通过
      </Button>,
      <Button type="primary" onClick={() => submitForm(record, 'pass')}>
        通过
      </Button>,
    ]

  return () => <RecordPage title="备案申请详情" from={application} v-slots={{ right, default: content, footer }} />
})
