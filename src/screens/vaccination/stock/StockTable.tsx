import { reactive } from 'vue'
import { type Column, PagedTable, PeriodFilter, SearchLine, type TableFunctions, usePagedTable } from '#blocks/list'
import { Page } from '#blocks/page'
import { defineScreen, type NoExtras, type Screen, type View } from '#platform'
import type { Ask, app_fyym, Envelope } from '#requests'

type Filter = Record<'text' | 'from' | 'to', string>

interface StockTable<Row, X> {
  /** For a table that no container hosts. */
  title?: string
  /** What the empty search box says; without it there is none. */
  search?: string
  period?: boolean
  load: (ask: Ask, page: number, filter: Filter, extras: X) => Promise<Envelope<app_fyym.Page<Row>> | undefined>
  columns: Column<Row>[]
  open?: (row: Row, view: View) => void
}

/** The lines of documents, or what a store holds, page by page. */
export const stockTable = <Row, X extends object = NoExtras>(declared: StockTable<Row, X>): Screen<X, TableFunctions> =>
  defineScreen<X, TableFunctions>(view => {
    const { title, search, period, load, columns, open } = declared
    const typed = reactive<Filter>({ text: '', from: '', to: '' })
    // The pages belong to what was asked last, whatever has been typed since.
    let asked = { ...typed }

    const table = usePagedTable({
      load: (ask, page) => load(ask, page, asked, view.extras),
      rows: reply => reply.result?.data ?? [],
      pages: reply => reply.result?.PageCount,
    })

    function find(): void {
      asked = { ...typed }
      void table.get_table(1)
    }

    const top = () => search && <SearchLine v-model={typed.text} placeholder={search} button="查询" onSearch={find} />

    return () => (
      <Page title={title} v-slots={{ top }}>
        {period && <PeriodFilter period={typed} />}
        <PagedTable class="table-wide" numbered table={table} columns={columns} open={row => open?.(row, view)} />
      </Page>
    )
  })
