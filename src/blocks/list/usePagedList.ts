import { shallowReactive } from 'vue'
import { network, storage, toast, useView } from '../../platform'
import { type Ask, useNewestAsk } from '../../requests/ask'

export interface ListSource<Row, Reply> {
  /** Asks for one page; the keyword is what stands in the search box. */
  load: (ask: Ask, page: number, keyword: string) => Promise<Reply | undefined>
  rows: (reply: Reply) => Row[]
  /** Whether nothing follows this page; by default when it isn't full. */
  isLast?: (reply: Reply, page: number) => boolean
  /** Where other screens read the number of the next page. */
  pageKey?: string
  /** How a failure reads at the end of the list and in a toast. */
  failure?: (reason: string) => { refresh: string; more: string }
  loaded?: (reply: Reply) => void
}

export const PAGE_SIZE = 20

export interface PagedList<Row = unknown> {
  rows: Row[]
  keyword: string
  loading: boolean
  refreshing: boolean
  finished: boolean
  /** Stands in place of the next page when that could not be had; a tap asks again. */
  problem: string
  refresh: () => Promise<void>
  more: () => Promise<void>
  search: () => Promise<void>
}

/**
 * Rows that come page by page. A refresh replaces them, more are appended, and a search begins anew; only the newest of
 * several questions is answered, so that rows always belong to the keyword above them.
 */
export function usePagedList<Row, Reply>(source: ListSource<Row, Reply>): PagedList<Row> {
  const { load, rows, isLast = reply => rows(reply).length < PAGE_SIZE, pageKey, loaded } = source
  const { failure = () => ({ refresh: '加载失败！', more: '加载失败，点击重新加载' }) } = source
  const ask = useNewestAsk()
  let next = 1

  const list: PagedList<Row> = shallowReactive<PagedList<Row>>({
    rows: [],
    keyword: '',
    loading: false,
    refreshing: false,
    finished: false,
    problem: '',
    refresh: () => getDataList(1, true),
    more: () => getDataList(next, false),
    async search() {
      if (network.connected) return list.refresh()
      toast('网络无连接，暂时无法搜索！')
      list.keyword = ''
    },
  })
  let question = 0

  async function getDataList(page: number, replaces: boolean): Promise<void> {
    const own = ++question
    list.problem = ''
    list.loading = !replaces
    list.refreshing = replaces
    const reply = await load(
      (operation, args, policy) =>
        ask(operation, args, {
          offline: () => tell(replaces, { refresh: '网络无连接，暂时无法刷新！', more: '网络无连接，暂时无法查看' }),
          failed: reason => tell(replaces, failure(reason)),
          ...policy,
        }),
      page,
      list.keyword,
    )
    if (own !== question) return
    if (reply !== undefined) {
      list.rows = replaces ? rows(reply) : [...list.rows, ...rows(reply)]
      list.finished = isLast(reply, page)
      next = page + 1
      if (pageKey) storage.set(pageKey, String(next))
      loaded?.(reply)
    }
    list.loading = false
    list.refreshing = false
  }

  function tell(replaces: boolean, { refresh, more }: { refresh: string; more: string }): void {
    if (replaces) toast(refresh)
    else list.problem = more
  }

  if (pageKey) storage.set(pageKey, '1')
  useView().functions({ pulldownRefresh: list.refresh, pullupRefresh: list.more, reload: list.more })
  return list
}
