import { type ListFunctions, ListPage } from '#blocks/list'
import { defineScreen, link, type NoExtras } from '#platform'
import { app_fyym } from '#requests'
import { deliveryRow, useDeliveries, vaccineText } from './deliveries'

/** A farm receives a vaccine by booking it as a purchase. */
export default defineScreen<NoExtras, ListFunctions>(() => {
  const list = useDeliveries(app_fyym.GetWaitConfirmPurchaseList)
  const book = (delivery: app_fyym.VaccineDelivery) =>
    link('pages/caigou_form_fyym', { extras: { res: JSON.stringify(delivery) } })

  return () => (
    <ListPage
      list={list}
      search="输入领用单位或疫苗名称查询"
      empty="暂无待接收的疫苗"
      row={delivery => deliveryRow(delivery, vaccineText(delivery), book(delivery))}
    />
  )
})
