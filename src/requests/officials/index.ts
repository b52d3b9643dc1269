import type { Sparse } from '../core/envelope'
import { byAnyone, pick, quickGet, userAndArea } from '../core/operation'
import { page } from '../core/page'
import { getState } from '../core/session'

type Details = Record<'telno' | 'certno' | 'town' | 'village_name' | 'area_name' | 'area_fullname', string>

export interface Official extends Sparse<Details> {
  userid: string
  username: string
}

/** Officials of the user's area: supervising ("1"), quarantine ("2"), administration ("3"). */
export const GetMonitorList = quickGet<
  (
    PageSize?: number,
    PageIndex?: number,
    username?: string,
    roleFlag?: string,
    town?: string,
    sortname?: string,
    sortorder?: string,
  ) => Official[]
>('Users/GetMonitorList', (...asked) =>
  page({
    ...byAnyone('PageSize', 'PageIndex', 'username', 'roleFlag', 'town', 'sortname', 'sortorder')(...asked),
    area_id: getState().area_id,
  }),
)

interface ContactFilter {
  type?: string
  PageSize?: number
  PageIndex?: number
  searchtxt?: string
  town?: string
}

/** Quarantine officers and brokers of the working area. */
export const GetContactorList = quickGet<(filter: ContactFilter) => unknown>('Users/GetContactorList', filter => ({
  ...userAndArea(),
  ...pick(filter, 'type', 'PageSize', 'PageIndex', 'searchtxt', 'town'),
}))
