import { Ends, type ListSource, type ListState, usePagedList } from '#blocks/list'
import { type app_qov, LOGGED_OUT_SHORT } from '#requests'

/** What the lists of records learn from the entry that opened them. */
export interface RecordsShown {
  title?: string
  /** The id of that entry. */
  data_title?: string
  /** Only the records of this day, or of "today". */
  param_oneday?: string
}

/** The lists of checks, samplings and disposals page, count and fail alike. */
export const useRecordList = <Row,>(load: ListSource<Row, app_qov.Records<Row>>['load']): ListState<Row> =>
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

/** The last line of their rows. */
export const Entered = ({ record }: { record: Pick<app_qov.RoadCheckRow, 'input_username' | 'input_time'> }) => (
  <Ends left={record.input_username} right={`${record.input_time ?? ''} 录入`} />
)
