import { Button } from 'vant'
import { ref } from 'vue'
import { Page, useRenewal } from '#blocks/page'
import { dialBusiness } from '#blocks/phone'
import { RecordCard, type RecordRow } from '#blocks/record'
import { confirm, defineScreen, toast } from '#platform'
import { app_fw, askedQuietly, useAsk, writing } from '#requests'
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
  const ask = useAsk()
  const { cp_address, report_time, ...collection } = view.extras

  // The list has just said so. Once something was written, perhaps without an answer, it is asked again.
  const waits = ref(true)
  const loading = useRenewal(isAsked =>
    loading(async () => {
      const found = await (isAsked ? ask : askedQuietly(ask))(app_fw.GetForensicsList, [1, collection.cp_name, {}])
      if (found) waits.value = found.list.some(({ shouji_id }) => shouji_id === collection.shouji_id)
      return found
    }),
  )
  void loading(async () => true)

  const giveEvidence = (): void =>
    void view.open('pages/fw/fwbs_dqz_form', { extras: { action: 'add', ...collection } })

  async function cancel(): Promise<void> {
    if (!(await confirm('确定取消接单吗？'))) return
    if (!(await ask(app_fw.PostCancelOrder, [collection.shouji_id], writing))) return
    toast('已取消接单')
    view.close()
  }

  const footer = () => {
    if (!waits.value) return <Button disabled>已取证或已取消接单</Button>
    return (
      isOfPlant() && [
        <Button onClick={cancel}>取消接单</Button>,
        <Button type="primary" onClick={giveEvidence}>
          取证
        </Button>,
      ]
    )
  }

  return () => (
    <Page title="收集单详情" v-slots={{ footer }}>
      <RecordCard title="报收信息" record={view.extras} rows={rows} />
    </Page>
  )
})
