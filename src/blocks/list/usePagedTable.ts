import { shallowReactive } from 'vue'
import { useRenewal } from '#blocks/page'
import { useView } from '#platform'
import { type Ask, askedQuietly, useNewestAsk } from '#requests'

/** What a screen with a paged table offers other views. */
export interface TableFunctions {
  get_table(page: number): unknown
}

interface TableSource<Row, Reply> {
  load: (ask: Ask, page: number) => Promise<Reply | undefined>
  rows: (reply: Reply) => Row[]
  /** How many pages there are, as the server says it. */
  pages: (reply: Reply) => number | string | undefined
  /** What else a reply tells, such as sums. */
  loaded?: (reply: Reply) => void
}

export interface TableState<Row = unknown> {
  rows: Row[]
  /** There are none, as the server says. */
  empty: boolean
  /** They were asked for and didn't come, and there are no former ones to show. */
  missing?: boolean
  /** The page shown, 0 when there is none. */
  page: number
  pages: number
  /** How many rows stand on the pages before. */
  before?: number
  get_table: (page: number) => Promise<void>
}

interface LoadedTable<Row> extends TableState<Row> {
  /** The filter has changed: the former rows go at once, or they would pass for its answer. */
  anew: () => Promise<void>
}

/** Rows of which one page is shown at a time. When a page can't be had, the one before stays. */
export function usePagedTable<Row, Reply>({ load, rows, pages, loaded }: TableSource<Row, Reply>): LoadedTable<Row> {
  const ask = useNewestAsk()
  /** Only the last page holds fewer. */
  let size = 0
  const loading = useRenewal(isAsked => getPage(table.page || 1, isAsked ? ask : askedQuietly(ask)))
  const table: LoadedTable<Row> = shallowReactive<LoadedTable<Row>>({
    rows: [],
    empty: false,
    page: 0,
    pages: 0,
    get_table: page => getPage(page, (operation, args, policy) => ask(operation, args, { wait: '', ...policy })),
    anew() {
      Object.assign(table, { rows: [], empty: false, page: 0, pages: 0 })
      return table.get_table(1)
    },
  })

  const getPage = (page: number, ask: Ask): Promise<void> => loading(() => takePage(page, ask))

  async function takePage(page: number, ask: Ask): Promise<boolean> {
    const reply = await load(ask, page)
    table.missing = reply === undefined && !table.rows.length && !table.empty
    if (reply === undefined) return false
    const [found, count] = [rows(reply), Number(pages(reply)) || 0]
    // The last page goes with its last row.
    if (count && page > count) return takePage(count, ask)
    size = Math.max(size, found.length)
    const before = (page - 1) * size
    Object.assign(table, { rows: found, empty: !found.length, page: count && page, pages: count, before })
    loaded?.(reply)
    return true
  }

  useView<TableFunctions>().functions({ get_table: table.get_table })
  void table.get_table(1)
  return table
}
