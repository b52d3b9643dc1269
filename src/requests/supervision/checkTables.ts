import type { Sparse } from '../core/envelope'
import { area, get, identity, quickGet } from '../core/operation'
import { getState } from '../core/session'

/** A question of a check table. */
export interface TableItem {
  check_item_id: string
  row_num: number | string
  check_item_name: string
  /** A hint, shown on demand. */
  input_desc?: string | null
  /** "0" yes or no, "1" text, "2" score. */
  item_type: string
  /** When a yes-or-no question needs a photo: 0 never, 1 always, 2 for yes, 3 for no. */
  photo_rule: number | string
  /** 1 when a trace code can be scanned. */
  qr_scan: number | string
  /** The answer that counts as a failure, and how the failure reads. */
  buhege_val?: number | string | null
  buhege_desc?: string | null
}

/** The form of a check, in groups of questions. */
export interface CheckTable<Item = TableItem> {
  check_table_name?: string | null
  check_table_no?: string | null
  groups: { check_group_name: string; items: Item[] }[]
}

/** Whom a check is about, as it stands above the questions. */
export interface CheckHeader
  extends Sparse<{
    cp_name: string
    cp_type_name: string
    responsor: string
    risk_name: string
    telno: string
    address: string
    check_date: string
    remark: string
    /** The inspector and whoever came along, joined by ",". */
    check_usernames: string
  }> {
  cp_guid: string
}

/** The table of a work item; it is the first and only element. */
export const getCheckItems = get<(CheckHeader & CheckTable)[]>('Task/GetCheckItems').with(
  (task_guid?: string, check_table_id?: string) => ({ ...identity(1), task_guid, check_table_id }),
)

/** A table without a task. */
export const GetCheckItemsPreview = quickGet<CheckTable>('task/GetCheckItems').with((check_table_id?: string) => ({
  ...identity(1),
  check_table_id,
}))

/** Officials who may come along to a check. */
export const getuserlist = get<{ userid: string; username: string }[]>('task/getuserlist').byAnyone(
  (task_guid: string) => ({ task_guid, area_id: getState().area_id }),
)

export interface OfferedWork {
  work_id: string
  work_name: string
  work_type?: number | string
}

/** Tables that can be added to a counterpart's task. */
export const getlistworks = quickGet<{ rows: OfferedWork[] }>('work/getlistworks').byAnyone(
  (PageSize?: number, PageIndex?: number, cp_guid?: string, task_guid?: string, name?: string) => ({
    area_id: getState().area_id,
    PageIndex,
    PageSize,
    cp_guid,
    task_guid,
    name,
  }),
)

export const GetAllListWorks = quickGet('work/GetAllListWorks').byAnyone(
  (
    PageSize?: number,
    PageIndex?: number,
    cp_type_id?: string,
    task_guid?: string,
    name?: string,
    view_level?: string,
  ) => ({ area_id: getState().area_id, PageIndex, PageSize, cp_type_id, task_guid, name, view_level }),
)

export const GetListTables = quickGet('work/GetListTables').byAnyone(
  (
    PageSize?: number,
    PageIndex?: number,
    cp_type_id?: string,
    table_name?: string,
    view_level?: string,
    area_id?: string,
  ) => ({ area_id, PageIndex, PageSize, cp_type_id, table_name, view_level }),
)

/** Tables by type of counterpart. */
export const GetTableListPreview = quickGet('Work/GetTableListPreview').by((view_level?: string) => ({
  ...area(),
  view_level,
}))
