import { Button } from 'vant'
import { Page, useRenewal } from '#blocks/page'
import { dialBusiness } from '#blocks/phone'
import { RecordCard, type RecordRow } from '#blocks/record'
import { confirm, defineScreen, toast } from '#platform'
import { app_fw, ask, writing } from '#requests'
import { isOfPlant } from './roles'

const rows: RecordRow<app_fw.ReportRow>[] = [
  { label: '养殖场：', value: 'cp_name' },
  { label: '报收人：', value: 'cp_responsor' },
  { label: '联系方式：', value: 'cp_telno', open: ({ cp_telno }) => cp_telno && (() => dialBusiness(cp_telno)) },
  { label: '报收时间：', value: 'report_time' },
  { label: '地址：', value: 'cp_address' },
]

/** Manure that a driver has agreed to fetch: he gives the evidence, or leaves it to another one. */
export default defineScreen<app_fw.ReportRow>(view => {
  const { cp_address, report_time, ...collection } = view.extras
  // Only its list says whether it still waits, when no answer came to the evidence or the cancelling. That is told all the same.
  useRenewal(view.close)

  const giveEvidence = (): void =>
    void view.open('pages/fw/fwbs_dqz_form', { extras: { action: 'add', ...collection } })

  async function cancel(): Promise<void> {
    if (!(await confirm('确定取消接单吗？'))) return
    if (!(await ask(app_fw.PostCancelOrder, [collection.shouji_id], writing))) return
    toast('已取消接单')
    view.close()
  }

  const footer = () =>
    isOfPlant() && [
      <Button onClick={cancel}>取消接单</Button>,
      <Button type="primary" onClick={giveEvidence}>
        取证
      </Button>,
    ]

  return () => (
    <Page title="收集单详情" v-slots={{ footer }}>
      <RecordCard title="报收信息" record={view.extras} rows={rows} />
    </Page>
  )
})
