import { nextTick, shallowReactive } from 'vue'
import { useRenewal } from '#blocks/page'
import { attempt, network, storage, toast, useView, whenConnected } from '#platform'
import { type Ask, askedQuietly, type Policy, useNewestAsk } from '#requests'

export interface ListSource<Row, Reply> {
  /** Asks for one page; the keyword is what was searched for, the area the id of the one that was chosen. */
  load: (ask: Ask, page: number, keyword: string, area: string) => Promise<Reply | undefined>
  rows: (reply: Reply) => Row[]
  /** How many rows there are on all pages together. */
  total?: (reply: Reply) => number | string | null | undefined
  /** Whether nothing follows this page; by default when it isn't full. */
  isLast?: (reply: Reply, page: number) => boolean
  /** Where other screens read the number of the next page. */
  pageKey?: string
  /** What this list says in its own words when a page doesn't come; without a reason there was no network. */
  failure?: (reason: string | undefined, rows: Row[]) => Partial<Told>
  /** What the user reads when the login is lost. */
  relogin?: Policy['relogin']
  /** What else a reply tells, besides its rows. */
  loaded?: (reply: Reply) => void
}

export const PAGE_SIZE = 20

export interface ListState<Row = unknown> {
  /** The rows as they came, so that a page that stays needn't be drawn again. */
  pages: Row[][]
  readonly rows: Row[]
  /** Those in whose place the same list has come anew. */
  former: Row[]
  /** As the last reply that counted said it. */
  total?: number
  keyword: string
  /** The keyword of the rows shown, which stays behind that in the box while a search is on its way or has failed. */
  found: string
  loading: boolean
  refreshing: boolean
  finished: boolean
  /** Stands in place of the next page when that could not be had; a tap asks again. */
  problem: string
  refresh: () => Promise<void>
  more: () => Promise<void>
  /** Without a network nothing is searched, and the keyword becomes `otherwise`. */
  search: (keyword: string, otherwise?: string) => Promise<void>
  /** Takes all rows away; what comes next is the first page. */
  clear: () => void
  /** Shows what another filter finds; the rows of the one before go at once. */
  restart: () => Promise<void>
  /** The same for a filter that brings a keyword. */
  find: (keyword: string) => Promise<void>
  /** The same for an area, given by the ids that lead to it with commas between them. */
  setAreaid: (ids: string) => Promise<void>
  /** Takes a row away without asking the server; the total stays what it said. */
  remove(row: Row): void
}

/** What the user reads when a refresh, or the next page, didn't come. */
type Told = Record<'refresh' | 'more', string>

/** What a screen with a paged list offers other views. */
export type ListFunctions = Record<
  'pulldownRefresh' | 'pullupRefresh' | 'reload' | 'restart' | 'do_list_search',
  () => unknown
> & {
  setsearchtext(text: string): unknown
  setAreaid: ListState['setAreaid']
}

/** Nobody has asked for what comes anew by itself. */
type Way = keyof Told | 'quietly'

const FAILED: Told = { refresh: '加载失败！', more: '加载失败，点击重新加载' }
const OFFLINE: Told = { refresh: '网络无连接，暂时无法刷新！', more: '网络无连接，暂时无法查看' }

/**
 * Rows that come page by page. A refresh replaces them, more are appended, and a search begins anew; only the newest of
 * several questions is answered, so that rows always belong together.
 */
export function usePagedList<Row, Reply>(source: ListSource<Row, Reply>): ListState<Row> {
  const { load, rows, isLast = reply => rows(reply).length < PAGE_SIZE, pageKey, failure, relogin, loaded } = source
  const ask = useNewestAsk()
  let question = 0
  let next = 1
  let area = ''

  const list: ListState<Row> = shallowReactive<ListState<Row>>({
    pages: [],
    get rows() {
      return this.pages.flat()
    },
    former: [],
    keyword: '',
    found: '',
    loading: false,
    refreshing: false,
    finished: false,
    problem: '',
    refresh: () => (loading.isOld() ? renew(false) : getDataList(1, 'refresh')),
    more: () => getDataList(list.keyword === list.found ? next : 1, 'more'),
    async search(keyword, otherwise = '') {
      list.keyword = keyword
      if (network.connected) await getDataList(1, 'refresh')
      else {
        toast('网络无连接，暂时无法搜索！')
        await nextTick()
        list.keyword = otherwise
      }
      // Rows of an earlier keyword aren't the whole answer, even if nothing followed them.
      if (list.keyword !== list.found) list.finished = false
    },
    clear() {
      remember(1)
      Object.assign(list, { pages: [], former: [], total: undefined, finished: false })
    },
    restart() {
      list.clear()
      return list.more()
    },
    find(keyword) {
      list.keyword = keyword
      return list.restart()
    },
    setAreaid(ids) {
      // An entry without an id means the whole of the area above it.
      area = ids.split(',').findLast(Boolean) ?? ''
      return list.restart()
    },
    remove(row) {
      list.pages = list.pages.map(rows => (rows.includes(row) ? rows.filter(other => other !== row) : rows))
    },
  })

  const renew = (isAsked: boolean): Promise<void> => getDataList(1, isAsked ? 'refresh' : 'quietly', list.pages.length)
  const loading = useRenewal(renew)

  const getDataList = (page: number, way: Way, last = page): Promise<void> =>
    page === 1 ? loading(() => getPages(page, way, last)) : getPages(page, way, last).then(() => {})

  /** Rows that come anew come as far as the user had them, so that he is again where he was. */
  async function getPages(first: number, way: Way, last: number): Promise<boolean | undefined> {
    const own = ++question
    const { keyword } = list
    let page = first
    list.problem = ''
    list.loading = way === 'more'
    list.refreshing = way !== 'more'
    const tell = (usual: Told, reason?: string): void => {
      if (page > first) return
      const told = { ...usual, ...failure?.(reason, list.rows) }
      if (way === 'refresh') toast(told.refresh)
      else if (way === 'more') list.problem = told.more
    }
    const askForPage: Ask = (operation, args, policy) =>
      ask(operation, args, { offline: () => tell(OFFLINE), failed: reason => tell(FAILED, reason), relogin, ...policy })
    const came = await attempt(async () => {
      const pages = first === 1 ? [] : [...list.pages]
      let { total, finished } = list
      do {
        const reply = await load(way === 'quietly' ? askedQuietly(askForPage) : askForPage, page, keyword, area)
        if (own !== question) return false
        if (reply === undefined) {
          // The first pages are new, and the others come when the user gets there.
          if (page > first) break
          return false
        }
        pages.push(rows(reply))
        finished = isLast(reply, page)
        // Some actions count only for the first page.
        total = source.total && (Number(source.total(reply)) || (page === 1 ? 0 : total))
        loaded?.(reply)
      } while (!finished && ++page <= last)
      // What stood behind the pages that came last may still follow.
      const { rows: before, former } = list
      if (first === 1) list.former = keyword === list.found ? [...before, ...former.slice(before.length)] : []
      Object.assign(list, { pages, finished, total, found: keyword })
      remember(pages.length + 1)
      return true
    })
    if (own !== question) return false
    // However the question ended, the list doesn't repeat it by itself.
    if (!came && way === 'more') list.problem ||= FAILED.more
    list.loading = false
    list.refreshing = false
    return came
  }

  function remember(page: number): void {
    next = page
    if (pageKey) storage.set(pageKey, String(next))
  }

  whenConnected(() => (list.problem || list.keyword !== list.found) && list.more())

  remember(1)
  useView<ListFunctions>().functions({
    pulldownRefresh: list.refresh,
    pullupRefresh: list.more,
    reload: list.more,
    restart: list.restart,
    setsearchtext(keyword: string) {
      list.keyword = keyword
    },
    setAreaid: list.setAreaid,
  })
  return list
}
