import { get, identity, quickGet, textOnly } from '../core/operation'
import { page } from '../core/page'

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
export const GetCpTaizhang = get<
  (cp_guid?: string, PageSize?: number, PageIndex?: number, ranked?: string) => { rows: LedgerRow[]; total: number }
>(
  'Counterpart/GetCpTaizhang',
  (cp_guid, PageSize, PageIndex, ranked) => ({ ...identity(0), cp_guid, ...page({ PageSize, PageIndex }), ranked }),
  { seconds: 20 },
)

/** Its violations. */
export const GetCpVios = quickGet<(cp_guid?: string, PageSize?: number, PageIndex?: number) => unknown>(
  'Counterpart/GetCpVios',
  (cp_guid, PageSize, PageIndex) => ({ ...identity(0), cp_guid, ...page({ PageSize, PageIndex }) }),
)

/** How much it keeps in stock. */
export const getsyllist = get<(cp_guid?: string, pageSize?: number, PageIndex?: number) => unknown>(
  'Counterpart/GetSylList',
  (cp_guid, pageSize, PageIndex) => ({ ...identity(0), cp_guid, ...page({ pageSize, PageIndex }) }),
  { failure: textOnly },
)

export const getsyldetail = get<(sylid?: string) => unknown>(
  'Counterpart/GetSylDetail',
  sylid => ({ ...identity(0), sylid }),
  { failure: textOnly },
)
