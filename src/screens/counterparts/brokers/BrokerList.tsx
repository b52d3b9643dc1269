/*
 * Pages through GetCpList narrowed to one counterpart type and shows each row with its phone and
 * town. A tap opens the detail screen with the row's cp_guid as data_id.
 */
import { Ends, type ListFunctions, ListPage, PAGE_SIZE, Row, usePagedList } from '#blocks/list'
import { defineScreen, link, type NoExtras } from '#platform'
import { app, workingArea } from '#requests'

/**
 * Goes into the fourth place of the request, which CounterpartList leaves empty to get all types.
 */
const BROKER = '19'

/** The livestock brokers of the working area. */
export default defineScreen<NoExtras, ListFunctions>(() => {
  const brokers = usePagedList({
    // The arguments are positional, so the empty ones must stay to keep workingArea() in ninth
    // place.
    load: (ask, page, keyword) => ask(app.GetCpList, [PAGE_SIZE, page, keyword, BROKER, '', '', '', '', workingArea()]),
    rows: reply => reply.Counterpart,
    total: reply => reply.total,
  })

  const row = ({ cp_guid, cp_name, telno, town }: app.CounterpartRow) => (
    <Row title={cp_name} onOpen={link('pages/cp_detail_info_jjr', { extras: { data_id: cp_guid } })}>
      <Ends left={telno} right={town} />
    </Row>
  )

  return () => <ListPage list={brokers} search="输入姓名或电话查询" unit="人" row={row} empty="没有找到经纪人" />
})
