import { Button } from 'vant'
import { Page, useRenewal } from '#blocks/page'
import { RecordCard, type RecordRow } from '#blocks/record'
import { confirm, defineScreen, toast } from '#platform'
import { app, ask, writing } from '#requests'
import { isWaiting, receiptOf } from './delivery'

const ROWS: RecordRow<app.FeedDelivery>[] = [
  { label: '经销商', value: 'dealer_name' },
  { label: '名称', value: 'goods_name' },
  { label: '数量', value: ({ amount, unit }) => amount + unit },
  { label: '出库时间', value: 'create_time' },
  { label: '状态', value: delivery => receiptOf(delivery).text },
]

/** One delivery of feed. The farm takes it by booking it as a purchase, or turns it down. */
export default defineScreen<{ content: app.FeedDelivery }>(view => {
  const { content } = view.extras
  // Only its list says whether it was booked, when no answer came to that. The user is told all the same.
  useRenewal(view.close)

  const accept = (): void => void view.open('pages/caigou_form', { extras: { src: view.id, content } })

  async function refuse(): Promise<void> {
    if (!(await confirm('确定拒收这批饲料吗？'))) return
    if (!(await ask(app.GetCheckReceive_farm, ['-1', content.ck_guid], writing))) return
    toast('已拒收')
    view.close()
  }

  const footer = () => [
    <Button type="danger" plain onClick={refuse}>
      拒收
    </Button>,
    <Button type="primary" onClick={accept}>
      确认收货
    </Button>,
  ]

  return () => (
    <Page title="购货详情" v-slots={isWaiting(content) ? { footer } : {}}>
      <RecordCard record={content} rows={ROWS} />
    </Page>
  )
})
