import { get, pick, quickGet, workingArea } from '../core/operation'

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

export const GetTaskList_0228 = quickGet<TaskPage>('task/GetTaskList').byAnyone(
  (
    PageSize: number | undefined,
    PageIndex: number | undefined,
    { sortname, longitude, latitude }: TaskOrder,
    filter: TaskFilter,
  ) => ({
    area_id: workingArea(),
    PageIndex,
    PageSize,
    sort: sortname,
    longitude,
    latitude,
    flag: filter.data_title,
    ...pick(filter, 'cp_name', 'cp_addr'),
    cp_type_id: filter.xdr_status,
    check_date: filter.check_date,
    task_type: filter.task_type || 'all',
  }),
)

export interface TaskPlace {
  cp_name?: string | null
  longitude?: string | number | null
  latitude?: string | number | null
}

/** Where the open tasks of the working area are. */
export const GetTaskList_0228_Map = quickGet<TaskPlace[]>('task/GetTaskList_0228_Map').byAnyone(() => ({
  area_id: workingArea(),
  flag: 'tobe',
}))

export const GetTaskList_finish_123 = get<TaskPage>('Task/GetTaskList_finish', { seconds: 20 }).byAnyone(
  (
    PageSize: number | undefined,
    PageIndex: number | undefined,
    { data_title, check_date }: Pick<TaskFilter, 'data_title' | 'check_date'>,
    searchtxt?: string,
    town?: string,
  ) => ({ area_id: workingArea(), PageIndex, PageSize, flag: data_title, check_date, searchtxt, town }),
)

/** Tasks by the day on which they were checked. */
export const gettaskhistorylist = quickGet('task/gettaskgroupdate').byAnyone(
  (PageSize?: number, PageIndex?: number) => ({ area_id: workingArea(), PageIndex, PageSize }),
)

/** Daily inspections for supervisors to review. */
export const GetCpRecordList = get('Task/GetCpRecordList', { seconds: 20 }).byAnyone(
  (PageSize?: number, PageIndex?: number, searchtxt?: string, area_id?: string) => ({
    area_id,
    PageIndex,
    PageSize,
    searchtxt,
  }),
)
