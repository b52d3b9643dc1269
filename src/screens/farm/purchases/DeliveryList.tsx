import { Ends, type ListFunctions, ListPage, PAGE_SIZE, Row, usePagedList } from '#blocks/list'
import { defineScreen, link, type NoExtras } from '#platform'
import { app, getState } from '#requests'
import { receiptOf } from './delivery'

/** The feed that dealers have sold to the farm. */
export default defineScreen<NoExtras, ListFunctions>(() => {
  const list = usePagedList({
    load: (ask, page, keyword) => ask(app.GetJyXsckList, [PAGE_SIZE, page, keyword, getState().cp_guid]),
    rows: reply => reply.list,
    total: reply => reply.totalContent,
  })

  const row = (delivery: app.FeedDelivery) => (
    <Row
      title={delivery.goods_name}
      what={delivery.amount + delivery.unit}
      state={receiptOf(delivery)}
      onOpen={link('sy/xsck_jydetail_yzh', { extras: { content: delivery } })}
    >
      <Ends left={delivery.dealer_name} right={delivery.create_time} />
    </Row>
  )

  return () => <ListPage list={list} row={row} search="请输入饲料名称" unit="条" />
})
