import { FigureRow, ListPage, PAGE_SIZE, usePagedList } from '#blocks/list'
import { defineScreen } from '#platform'
import { app } from '#requests'

/** How many records the farms kept on each day, the latest first. */
export default defineScreen(() => {
  const list = usePagedList({
    load: (ask, page) => ask(app.GetHistoryFarmdocData, [PAGE_SIZE, page]),
    rows: days => days,
  })
  return () => (
    <ListPage
      list={list}
      row={({ date, farm_num, farmdoc_num }) => (
        <FigureRow key={date} title={date}>{`${farm_num} 家养殖场 · ${farmdoc_num} 份`}</FigureRow>
      )}
    />
  )
})
