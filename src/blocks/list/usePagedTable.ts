import { shallowReactive } from 'vue'
import { useView } from '#platform'
import { type Ask, useNewestAsk } from '#requests'

/** What a screen with a paged table offers other views. */
export interface TableFunctions {
  get_table(page: number): unknown
}

export interface TableSource<Row, Reply> {
  load: (ask: Ask, page: number) => Promise<Reply | undefined>
  rows: (reply: Reply) => Row[]
  /** How many pages there are. */
  pages: (reply: Reply) => number
  /** What else a reply tells, such as sums. */
  loaded?: (reply: Reply) => void
}

export interface TableState<Row = unknown> {
  rows: Row[]
  /** There are none, as the server says. */
  empty: boolean
  /** The page shown, 0 when there is none. */
  page: number
  pages: number
  get_table: (page: number) => Promise<void>
}

/** Rows of which one page is shown at a time. When a page can't be had, the one before stays. */
export function usePagedTable<Row, Reply>({ load, rows, pages, loaded }: TableSource<Row, Reply>): TableState<Row> {
  const ask = useNewestAsk()
  const table: TableState<Row> = shallowReactive<TableState<Row>>({
    rows: [],
    empty: false,
    page: 0,
    pages: 0,
    async get_table(page) {
      const reply = await load((operation, args, policy) => ask(operation, args, { wait: '', ...policy }), page)
      if (reply === undefined) return
      const [found, count] = [rows(reply), pages(reply)]
      Object.assign(table, { rows: found, empty: !found.length, page: count && page, pages: count })
      loaded?.(reply)
    },
  })
  useView<TableFunctions>().functions({ get_table: table.get_table })
  void table.get_table(1)
  return table
}
