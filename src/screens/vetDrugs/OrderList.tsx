import { Search } from 'vant'
import { reactive } from 'vue'
import { Chips } from '#blocks/chart'
import {
  Ends,
  ListFilter,
  type ListFunctions,
  ListPage,
  type ListState,
  PAGE_SIZE,
  Row,
  usePagedList,
} from '#blocks/list'
import { defineScreen, type NoExtras } from '#platform'
import { app_sy, codeOf } from '#requests'
import { isRefusal, rowsOf, STATUS_CHOICES, statusOf } from './trade'
import './vetDrugs.css'

interface Filter {
  keyword?: string
  status?: string | number
}

type Functions = Omit<ListFunctions, 'pulldownRefresh'> & { pulldownRefresh(filter?: Filter): unknown }

/** The orders that reach a business through the platform. */
export default defineScreen<NoExtras, Functions>(view => {
  const filter = reactive({ keyword: '', status: '' })
  const list: ListState<app_sy.Order> = usePagedList({
    load: (ask, page) =>
      ask(app_sy.GetGridList, [PAGE_SIZE, page, filter.keyword.trim(), filter.status], {
        lost: reply => !reply || codeOf(reply.result) === -101,
        isRefusal,
        refused() {
          if (page === 1) list.clear()
          list.total = 0
          list.problem = '加载失败，点击重新加载'
        },
      }),
    rows: rowsOf<app_sy.Order>,
    total: reply => reply.result,
    pageKey: '$ptdd_indexPage',
  })

  /** Pulling the list down shows all orders again. The rows of another filter go at once, so that none are mixed. */
  const { refresh } = list
  function pulldownRefresh({ keyword = '', status = '' }: Filter = {}): Promise<void> {
    if (keyword === filter.keyword && String(status) === filter.status) return refresh()
    Object.assign(filter, { keyword, status: String(status) })
    return list.restart()
  }
  list.refresh = pulldownRefresh
  view.functions({ pulldownRefresh })

  function creatLi(order: app_sy.Order) {
    const { order_id, province, city, district, town, village, address_detail } = order
    const status = statusOf(order.order_status)
    const extras = { data_id: order_id, order_status: String(order.order_status), order_status_val: status.text }
    return (
      <Row title={order.order_sn} state={status} onOpen={() => void view.open('pages/sy/ptdd_detail', { extras })}>
        <Ends left={order.receiver} right={order.receiver_phone} />
        <span>
          <b class="order-amount">￥{order.total_amount}</b>
          {` / ${order.order_pay || '无'} / ${order.order_deliver || '无'}`}
        </span>
        <span>{[province, city, district, town, village, address_detail].join('')}</span>
        <span>下单时间：{order.add_time?.replace('T', ' ').slice(0, 19)}</span>
      </Row>
    )
  }

  const fields = (draft: typeof filter) => [
    <Search v-model={draft.keyword} placeholder="请输入订单号、收货人或电话" />,
    <div class="order-statuses">
      <Chips
        label="订单状态"
        entries={STATUS_CHOICES}
        chosen={draft.status}
        onChoose={value => (draft.status = value)}
      />
    </div>,
  ]
  const tools = () => <ListFilter values={filter} fields={fields} onFind={list.restart} />

  return () => <ListPage list={list} row={creatLi} unit="单" empty="暂无新数据" v-slots={{ tools }} />
})
