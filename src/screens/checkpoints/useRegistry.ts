import { type ListSource, type ListState, usePagedList } from '#blocks/list'
import { LOGGED_OUT_SHORT } from '#requests'

interface RegistryPage<Row> {
  list: Row[]
  totalPage: number
  totalContent?: number
  totalCount?: number
}

/** The lists of filings, checkpoints, slaughterhouses and work logs page, count and fail alike. */
export const useRegistry = <Row>(load: ListSource<Row, RegistryPage<Row>>['load']): ListState<Row> =>
  usePagedList({
    load,
    rows: reply => reply.list,
    total: reply => reply.totalContent ?? reply.totalCount,
    isLast: (reply, page) => !(page < Number(reply.totalPage)),
    relogin: LOGGED_OUT_SHORT,
    failure: reason => (reason ? { refresh: reason, more: `${reason}，点击重新加载` } : {}),
  })
