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
import { defineScreen, link, type NoExtras } from '#platform'
import { type Ask, app_sy, codeOf } from '#requests'
import { isRefusal, rowsOf, STATUS_CHOICES, statusOf } from './trade'
import './vetDrugs.css'

interface Filter {
  keyword?: string
  status?: string | number
}

type Functions = Omit<ListFunctions, 'pulldownRefresh'> & { pulldownRefresh(filter?: Filter): unknown }

/** The orders that reach a business through the platform. */
export default defineScreen<NoExtras, Functions>(view => {
  /** That of the rows shown. */
  const filter = reactive({ keyword: '', status: '' })
  /** That of a pull-down, while its question is put. */
  let wanted: typeof filter | undefined

  async function load(ask: Ask, page: number): Promise<app_sy.Tables<app_sy.Order> | undefined> {
    const { keyword, status } = wanted ?? filter
    const take = (): unknown => Object.assign(filter, { keyword, status })
    const reply = await ask(app_sy.GetGridList, [PAGE_SIZE, page, keyword.trim(), status], {
      lost: reply => !reply || codeOf(reply.result) === -101,
      isRefusal,
      refused() {
        take()
        if (page === 1) list.clear()
        list.total = 0
        list.problem = '加载失败，点击重新加载'
      },
    })
    if (reply) take()
    return reply
  }

  const list: ListState<app_sy.Order> = usePagedList({
    load,
    rows: rowsOf<app_sy.Order>,
    total: reply => reply.result,
    pageKey: '$ptdd_indexPage',
  })

  /** Pulling the list down shows all orders again. Until they come, the rows stay with their filter. */
  const { refresh } = list
  function pulldownRefresh({ keyword = '', status = '' }: Filter = {}): Promise<void> {
    wanted = { keyword, status: String(status) }
    const refreshed = refresh()
    wanted = undefined
    return refreshed
  }
  list.refresh = pulldownRefresh
  view.functions({ pulldownRefresh })

  function creatLi(order: app_sy.Order) {
    const { order_id, province, city, district, town, village, address_detail } = order
    const status = statusOf(order.order_status)
    const extras = { data_id: order_id, order_status: String(order.order_status), order_status_val: status.text }
    return (
      <Row title={order.order_sn} state={status} onOpen={link('pages/sy/ptdd_detail', { extras })}>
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
    <Search autocomplete="off" v-model={draft.keyword} placeholder="请输入订单号、收货人或电话" />,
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
