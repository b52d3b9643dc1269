import { type ListFunctions, ListPage } from '#blocks/list'
import { chooseFrom, confirm, defineScreen, type NoExtras, toast } from '#platform'
import { app_fyym, unlessDone, useAsk } from '#requests'
import { rangeText } from '../stock/columns'
import { deliveryRow, useDeliveries } from './deliveries'

/** A farm takes a range of ear tags among its own, or refuses it. */
export default defineScreen<NoExtras, ListFunctions>(view => {
  const ask = useAsk()
  const list = useDeliveries(app_fyym.GetWaitConfirmErnoList)

  async function decide(delivery: app_fyym.EarTagDelivery): Promise<void> {
    const choice = await chooseFrom(['同意接收', '拒绝接收'], rangeText(delivery))
    if (choice === 0) void view.open('pages/erbiao_luru_form_fyym', { extras: { delivery } })
    if (choice === 1 && (await confirm('确认拒绝接收吗？'))) await refuse(delivery)
  }

  async function refuse(delivery: app_fyym.EarTagDelivery): Promise<void> {
    if (!(await ask(app_fyym.GetRejectErno, [delivery.OutDid], { wait: '', isRefusal: unlessDone }))) return
    toast('操作成功')
    await list.refresh()
  }

  return () => (
    <ListPage
      list={list}
      search="输入领用单位查询"
      empty="暂无待接收的耳标"
      row={delivery => deliveryRow(delivery, rangeText(delivery), () => decide(delivery))}
    />
  )
})
