import { Button, type ButtonType } from 'vant'
import { reactive, ref } from 'vue'
import { NoteField, useLeavingQuestion } from '#blocks/form'
import { PhotoStrip } from '#blocks/photos'
import { RecordCard, RecordPage, RecordPart, type RecordRow, useRecord } from '#blocks/record'
import { type Answers, alert, callIn, defineScreen } from '#platform'
import { app_fw, getState, quietly, toastFailed, useAsk, writing } from '#requests'
import { storedPhotos } from './common'
import './audit.css'

const rows: RecordRow<app_fw.StorageIn>[] = [
  { label: '处理厂名称：', value: 'handler_name' },
  { label: '运载车牌：', value: 'chepai_no' },
  { label: '入库设备：', value: 'device_name' },
  { label: '粪污类型：', value: 'poo_type' },
  { label: '入库日期：', value: 'ruku_date' },
  { label: '入库数量：', value: ({ ruku_amount }) => `${ruku_amount ?? ''}吨` },
  { label: '备注：', value: 'remark' },
  { label: '收集照片：', value: () => '' },
]

type Controls = Record<'opinion' | 'verdict' | 'revoke', boolean>

/** What a state doesn't name stays as it was; the server says what can't be done. */
const CONTROLS: Record<string, Partial<Controls>> = {
  待审核: { opinion: true, verdict: true },
  已通过: { verdict: false, revoke: true },
}

/** A storage-in record, which the processing plant passes, returns, or takes back a pass of. */
export default defineScreen<{ ruku_id: string | number }, Pick<Answers, 'getdrk_detail'>>(view => {
  const { ruku_id } = view.extras
  const ask = useAsk()
  const audits = getState().rolecode === 'HANDLER'
  const shown = reactive<Partial<Controls>>({})
  const reason = ref('')
  const unsent = useLeavingQuestion(reactive({ reason }))

  const stored = useRecord(
    ask => ask(app_fw.GetFecesRuku, [ruku_id], quietly),
    ({ audit_status, audit_statusname }) => {
      callIn(view.opener, 'is_tijiao', Number(audit_status) <= 0)
      if (audits) Object.assign(shown, CONTROLS[audit_statusname])
      // It was said of an audit that has arrived, also when no answer came.
      if (audit_statusname !== '待审核') dropOpinion()
    },
  )
  view.functions({ getdrk_detail: stored.load })

  function dropOpinion(): void {
    reason.value = ''
    unsent.clear()
  }

  async function shenhe(type: number): Promise<void> {
    const policy = { ...writing, failed: toastFailed }
    const opinion = type === app_fw.AUDIT.pass ? '' : reason.value
    if (!(await ask(app_fw.PostAudit, [ruku_id, opinion, type], policy))) return
    dropOpinion()
    void alert('状态修改成功')
    void stored.load()
  }

  const button = (text: string, type: number, look?: ButtonType) => (
    <Button key={text} type={look} plain={look === 'danger'} onClick={() => shenhe(type)}>
      {text}
    </Button>
  )
  const footer = () => [
    shown.opinion && (
      <NoteField v-model={reason.value} class="audit-opinion" border={false} label="审核意见：" placeholder="选填" />
    ),
    shown.revoke && button('反审核', app_fw.AUDIT.revoke),
    shown.verdict && button('审核退回', app_fw.AUDIT.return, 'danger'),
    shown.verdict && button('审核通过', app_fw.AUDIT.pass, 'primary'),
  ]
  const content = (record: app_fw.StorageIn) => [
    <RecordCard title="粪污入库信息" record={record} rows={rows} />,
    <RecordPart title="入库照片">
      <PhotoStrip stored={storedPhotos(record.photo_list)} />
    </RecordPart>,
  ]

  return () => <RecordPage from={stored} v-slots={{ default: content, footer }} />
})
