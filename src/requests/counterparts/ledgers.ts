import { byAnyone, get, quickGet, textOnly } from '../core/operation'
import { paged } from '../core/page'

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
>('Counterpart/GetCpTaizhang', paged(byAnyone('cp_guid', 'PageSize', 'PageIndex', 'ranked')), { seconds: 20 })

/** Its violations. */
export const GetCpVios = quickGet<(cp_guid?: string, PageSize?: number, PageIndex?: number) => unknown>(
  'Counterpart/GetCpVios',
  paged(byAnyone('cp_guid', 'PageSize', 'PageIndex')),
)

/** How much it keeps in stock. */
export const getsyllist = get<(cp_guid?: string, pageSize?: number, PageIndex?: number) => unknown>(
  'Counterpart/GetSylList',
  paged(byAnyone('cp_guid', 'pageSize', 'PageIndex')),
  { failure: textOnly },
)

export const getsyldetail = get<(sylid?: string) => unknown>('Counterpart/GetSylDetail', byAnyone('sylid'), {
  failure: textOnly,
})
