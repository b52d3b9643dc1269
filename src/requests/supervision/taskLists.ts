import { byAnyone, get, identity, pick, quickGet, workingArea } from '../core/operation'
import { page, paged } from '../core/page'

export interface TaskOrder {
  sortname?: string
  longitude?: string | number
  latitude?: string | number
}

export interface TaskFilter {
  /** Which tasks: "tobe" open, "doing" begun. */
  data_title?: string
  cp_name?: string
  cp_addr?: string
  /** Type of the counterpart. */
  xdr_status?: string
  check_date?: string
  task_type?: string
}

export interface TaskRow {
  task_guid: string
  /** An instant task has none. */
  task_name?: string | null
  task_status_name: string
  /** The day for which it is planned, or that of its last form. */
  check_date: string
  cp_guid: string
  cp_name: string
  cp_type_name: string
  address: string
}

export interface TaskPage {
  rows: TaskRow[]
  total: number
}

export const GetTaskList_0228 = quickGet<
  (PageSize: number | undefined, PageIndex: number | undefined, order: TaskOrder, filter: TaskFilter) => TaskPage
>('task/GetTaskList', (PageSize, PageIndex, { sortname, longitude, latitude }, filter) => ({
  ...identity(0),
  area_id: workingArea(),
  ...page({ PageIndex, PageSize }),
  sort: sortname,
  longitude,
  latitude,
  flag: filter.data_title,
  ...pick(filter, 'cp_name', 'cp_addr'),
  cp_type_id: filter.xdr_status,
  check_date: filter.check_date,
  task_type: filter.task_type || 'all',
}))

export interface TaskPlace {
  cp_name?: string | null
  longitude?: string | number | null
  latitude?: string | number | null
}

/** Where the open tasks of the working area are. */
export const GetTaskList_0228_Map = quickGet<() => TaskPlace[]>('task/GetTaskList_0228_Map', () => ({
  ...identity(0),
  area_id: workingArea(),
  flag: 'tobe',
}))

export const GetTaskList_finish_123 = get<
  (
    PageSize: number | undefined,
    PageIndex: number | undefined,
    filter: Pick<TaskFilter, 'data_title' | 'check_date'>,
    searchtxt?: string,
    town?: string,
  ) => TaskPage
>(
  'Task/GetTaskList_finish',
  (PageSize, PageIndex, { data_title, check_date }, searchtxt, town) => ({
    ...identity(0),
    area_id: workingArea(),
    ...page({ PageIndex, PageSize }),
    flag: data_title,
    check_date,
    searchtxt,
    town,
  }),
  { seconds: 20 },
)

/** Tasks by the day on which they were checked. */
export const gettaskhistorylist = quickGet<(PageSize?: number, PageIndex?: number) => unknown>(
  'task/gettaskgroupdate',
  (...asked) => page({ ...byAnyone('PageSize', 'PageIndex')(...asked), area_id: workingArea() }),
)

/** Daily inspections for supervisors to review. */
export const GetCpRecordList = get<
  (PageSize?: number, PageIndex?: number, searchtxt?: string, area_id?: string) => unknown
>('Task/GetCpRecordList', paged(byAnyone('PageSize', 'PageIndex', 'searchtxt', 'area_id')), { seconds: 20 })
