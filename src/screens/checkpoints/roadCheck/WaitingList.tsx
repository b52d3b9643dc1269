import { Ends, type ListFunctions, ListPage, Row, usePagedList } from '#blocks/list'
import { defineScreen, type NoExtras } from '#platform'
import { app_qov, LOGGED_OUT_SHORT } from '#requests'
import { loadText } from '#subjects/declaration'
import { fromWaiting } from './consignment'

/** Transports on their way that nobody has checked yet. A tap begins the check, with the choice of the checkpoint. */
export default defineScreen<NoExtras, ListFunctions>(view => {
  const transports = usePagedList({
    load: (ask, page, keyword) => ask(app_qov.getgldaiList, ['glfy_dai', keyword, page, '', '', '', '']),
    rows: reply => reply,
    relogin: LOGGED_OUT_SHORT,
  })

  const begin = (from_detail: app_qov.WaitingTransport): void =>
    void view.open('pages/qov/chose_gl_main', { extras: { data_title: 'glfy', from_detail } })

  function row(transport: app_qov.WaitingTransport) {
    const { truck_no, quarantine_no, diaoyun_num, huozhu, deliver_username, startaddr, endaddr } =
      fromWaiting(transport)
    return (
      <Row title={truck_no} onOpen={() => begin(transport)}>
        <Ends left={quarantine_no} right={loadText('数量：', diaoyun_num, '')} />
        <Ends left={`货主：${huozhu}`} right={`承运人：${deliver_username}`} />
        <span>起运地：{startaddr}</span>
        <span>到达地：{endaddr}</span>
      </Row>
    )
  }

  return () => <ListPage list={transports} search="输入检疫证号或车牌号" empty="暂无待检车辆" row={row} />
})
