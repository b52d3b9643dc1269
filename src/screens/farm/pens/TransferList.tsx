import { Ends, type ListFunctions, ListPage, Row, usePagedList } from '#blocks/list'
import { defineScreen, type NoExtras } from '#platform'
import { app } from '#requests'

const row = (move: app.ListedTransfer) => (
  <Row title={`${move.from_colony_name} → ${move.to_colony_name}`}>
    <Ends left={`${move.zhuanshe_chuzhong} ${move.num}头/只`} right={move.zhuanshe_date} />
  </Row>
)

export default defineScreen<NoExtras, ListFunctions>(() => {
  const list = usePagedList({ load: ask => ask(app.GetListZhuanshe, []), rows: moves => moves, isLast: () => true })
  return () => <ListPage list={list} row={row} empty="暂无转舍记录" />
})
