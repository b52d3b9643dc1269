import { get, quickGet, textOnly } from '../core/operation'

/** A daily inspection in a counterpart's ledger. */
export interface LedgerRow {
  task_guid: string
  task_work_guid: string
  check_table_id: string
  check_table_name: string
  cp_name: string
  check_date: string
  check_usernames: string
  /** 1 once a supervisor has reviewed it. */
  ranked?: number | string | null
}

/** Checks of a counterpart. */
export const GetCpTaizhang = get<{ rows: LedgerRow[]; total: number }>('Counterpart/GetCpTaizhang', {
  seconds: 20,
}).byAnyone((cp_guid?: string, PageSize?: number, PageIndex?: number, ranked?: string) => ({
  cp_guid,
  PageSize,
  PageIndex,
  ranked,
}))

/** Its violations. */
export const GetCpVios = quickGet('Counterpart/GetCpVios').byAnyone(
  (cp_guid?: string, PageSize?: number, PageIndex?: number) => ({ cp_guid, PageSize, PageIndex }),
)

/** How much it keeps in stock. */
export const getsyllist = get('Counterpart/GetSylList', { failure: textOnly }).byAnyone(
  (cp_guid?: string, pageSize?: number, PageIndex?: number) => ({ cp_guid, pageSize, PageIndex }),
)

export const getsyldetail = get('Counterpart/GetSylDetail', { failure: textOnly }).byAnyone((sylid?: string) => ({
  sylid,
}))
