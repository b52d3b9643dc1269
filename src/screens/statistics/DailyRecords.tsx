import { Cell, CellGroup } from 'vant'
import { PagedList } from '../../blocks/list/PagedList'
import { PAGE_SIZE, usePagedList } from '../../blocks/list/usePagedList'
import { Page } from '../../blocks/Page'
import { defineScreen } from '../../platform'
import { GetHistoryFarmdocData } from '../../requests/app'

/** How many records the farms kept on each day, the latest first. */
export default defineScreen(() => {
  const list = usePagedList({
    load: (ask, page) => ask(GetHistoryFarmdocData, [PAGE_SIZE, page]),
    rows: days => days,
  })
  return () => (
    <Page>
      <PagedList
        list={list}
        row={({ date, farm_num, farmdoc_num }) => (
          <CellGroup inset key={date}>
            <Cell title={date} value={`${farm_num} 家养殖场 · ${farmdoc_num} 份`} />
          </CellGroup>
        )}
      />
    </Page>
  )
})
