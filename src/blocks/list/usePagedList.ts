import { nextTick, shallowReactive, watch } from 'vue'
import { useRenewal } from '#blocks/page'
import { attempt, network, storage, toast, useView, whenConnected } from '#platform'
import { type Ask, askedQuietly, type Policy, useNewestAsk } from '#requests'

export interface ListSource<Row, Reply> {
  /** Asks for one page; the keyword is what was searched for, the area the id of the one that was chosen. */
  load: (ask: Ask, page: number, keyword: string, area: string) => Promise<Reply | undefined>
  rows: (reply: Reply) => Row[]
  /** How many rows there are on all pages together. */
  total?: (reply: Reply) => number | string | null | undefined
  /** How many rows are asked for at once. */
  size?: number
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
  foundBy: string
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

/** What has come of a list so far. */
type Found<Row> = Pick<ListState<Row>, 'pages' | 'total' | 'finished'>

/** Goes on behind what was `found`, as far as page `last`. What fails behind the first one comes when the user gets there. */
async function getPages<Row, Reply>(
  source: ListSource<Row, Reply>,
  found: Found<Row>,
  last: number,
  get: (page: number) => Promise<Reply | undefined>,
): Promise<Found<Row> | undefined> {
  const { rows, size = PAGE_SIZE, isLast = reply => rows(reply).length < size, total, loaded } = source
  const page = found.pages.length + 1
  const reply = await get(page)
  if (reply === undefined) return undefined
  const now = {
    pages: [...found.pages, rows(reply)],
    // Some actions count only for the first page.
    total: total && (Number(total(reply)) || (page === 1 ? 0 : found.total)),
    finished: isLast(reply, page),
  }
  loaded?.(reply)
  return now.finished || page >= last ? now : ((await getPages(source, now, last, get)) ?? now)
}

/** Only the newest of several questions is answered, so that rows always belong together. */
function useNewestPages<Row, Reply>(source: ListSource<Row, Reply>, list: ListState<Row>) {
  const { load, failure, relogin } = source
  const askNewest = useNewestAsk()
  let question = 0

  function tell(way: Way, usual: Told, reason?: string): void {
    const told = { ...usual, ...failure?.(reason, list.rows) }
    if (way === 'refresh') toast(told.refresh)
    else if (way === 'more') list.problem = told.more
  }

  function askFor(way: Way): Ask {
    const told = { offline: () => tell(way, OFFLINE), failed: (reason: string) => tell(way, FAILED, reason), relogin }
    const ask: Ask = (operation, args, policy) => askNewest(operation, args, { ...told, ...policy })
    return way === 'quietly' ? askedQuietly(ask) : ask
  }

  return async (way: Way, area: string, first: number, last: number): Promise<boolean> => {
    const own = ++question
    const { keyword } = list
    Object.assign(list, { problem: '', loading: way === 'more', refreshing: way !== 'more' })
    const before = first === 1 ? { pages: [], finished: false } : list
    const found = await attempt(() =>
      getPages(source, before, last, async page => {
        const reply = await load(askFor(page === first ? way : 'quietly'), page, keyword, area)
        return own === question ? reply : undefined
      }),
    )
    if (own !== question) return false
    // However the question ended, the list doesn't repeat it by itself.
    if (!found && way === 'more') list.problem ||= FAILED.more
    const { rows, former } = list
    // What stood behind the pages that came last may still follow.
    if (found && first === 1) list.former = keyword === list.foundBy ? [...rows, ...former.slice(rows.length)] : []
    Object.assign(list, found && { ...found, foundBy: keyword }, { loading: false, refreshing: false })
    return !!found
  }
}

/** Rows that come page by page. A refresh replaces them, more are appended, and a search begins anew. */
export function usePagedList<Row, Reply>(source: ListSource<Row, Reply>): ListState<Row> {
  const { pageKey } = source
  let area = ''

  const list: ListState<Row> = shallowReactive<ListState<Row>>({
    pages: [],
    get rows() {
      return this.pages.flat()
    },
    former: [],
    keyword: '',
    foundBy: '',
    loading: false,
    refreshing: false,
    finished: false,
    problem: '',
    refresh: () => (loading.isOld() ? renew(false) : getDataList('refresh')),
    more() {
      const next = list.keyword === list.foundBy ? list.pages.length + 1 : 1
      // Where a record has left the list, others have moved up into the pages that are here.
      return getDataList('more', loading.isOld() ? 1 : next, next)
    },
    async search(keyword, otherwise = '') {
      list.keyword = keyword
      if (network.connected) await getDataList('refresh')
      else {
        toast('网络无连接，暂时无法搜索！')
        await nextTick()
        list.keyword = otherwise
      }
      // Rows of an earlier keyword aren't the whole answer, even if nothing followed them.
      if (list.keyword !== list.foundBy) list.finished = false
    },
    clear: () => void Object.assign(list, { pages: [], former: [], total: undefined, finished: false }),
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
  const showPages = useNewestPages(source, list)

  // Rows that come anew come as far as the user had them, so that he is again where he was.
  const renew = (isAsked: boolean) => getDataList(isAsked ? 'refresh' : 'quietly', 1, list.pages.length)
  const loading = useRenewal(renew)
  const getDataList = async (way: Way, first = 1, last = first): Promise<void> => {
    const get = () => showPages(way, area, first, last)
    await (first === 1 ? loading(get) : get())
  }

  whenConnected(() => (list.problem || list.keyword !== list.foundBy) && list.more())
  if (pageKey)
    watch(
      () => list.pages,
      ({ length }) => storage.set(pageKey, String(length + 1)),
      { immediate: true, flush: 'sync' },
    )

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
