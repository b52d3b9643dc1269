import { Ends, type ListFunctions, ListPage, type ListState, PAGE_SIZE, Row, TONES, usePagedList } from '#blocks/list'
import { defineScreen, link } from '#platform'
import { alertReason, app_sy, codeOf, getState } from '#requests'
import { businessTypeOf, isRefusal, rowsOf } from './trade'
import './vetDrugs.css'

const WAITING = { text: '待发货', colour: TONES.rose }

/** The bills whose goods wait to be shipped; `data_title` is their type. */
export default defineScreen<{ data_title?: string | null }, ListFunctions>(view => {
  const Gtype = businessTypeOf(getState().org_subtype)
  const list: ListState<app_sy.WaitingBill> = usePagedList({
    load: (ask, page, keyword) =>
      ask(app_sy.GetListWaitFaHuo, [Gtype, PAGE_SIZE, page, view.extras.data_title ?? '', keyword], {
        isRefusal,
        refused({ message }) {
          void alertReason(message ?? '')
          if (page === 1) list.clear()
          list.problem = '请求失败!'
        },
      }),
    rows: rowsOf<app_sy.WaitingBill>,
    pageKey: '$gys_indexPage',
  })

  function creatLi(bill: app_sy.WaitingBill) {
    const extras = { data_id: bill.InNo, data_type: bill.InType, Gtype }
    const goods = `${bill.GoodName} ${bill.InQty ?? ''}${bill.Unit} ${bill.GoodSpec}`
    return (
      <Row title={bill.SuppierName} state={WAITING} onOpen={link('pages/sy/ptfh_detail', { extras })}>
        <span class="bill-goods">
          <span class="row-what">{goods}</span>
          {codeOf(bill._Count) !== 1 && <span>等{bill._Count}项</span>}
        </span>
        <span>{bill.InEnterName}</span>
        <span>{bill.ssq}</span>
        <Ends left={`${bill.InManName ?? ''}(操作人)`} right={`${bill.InDate ?? ''}\u00a0\u00a0出库`} />
      </Row>
    )
  }

  return () => <ListPage list={list} row={creatLi} search="请输入关键字" empty="暂无新数据" />
})
