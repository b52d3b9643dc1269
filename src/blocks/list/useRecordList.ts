import { LOGGED_OUT_SHORT, type Records } from '#requests'
import { type ListSource, type ListState, usePagedList } from './usePagedList'

/** The lists of slaughterhouses and checkpoints page, count and fail alike. */
export const useRecordList = <Row>(load: ListSource<Row, Records<Row>>['load']): ListState<Row> =>
  usePagedList({
    load,
    rows: reply => reply.list,
    total: reply => reply.totalContent,
    relogin: LOGGED_OUT_SHORT,
    failure: (reason, rows) => ({
      ...(reason && { refresh: reason }),
      more: `${reason ?? '网络无连接'}，稍后再${rows.length ? '上拉加载' : '下拉刷新'}`,
    }),
  })
