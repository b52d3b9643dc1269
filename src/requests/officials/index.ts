import type { Sparse } from '../core/envelope'
import { area, pick, quickGet } from '../core/operation'
import { getState } from '../core/session'

type Details = Record<'telno' | 'certno' | 'town' | 'village_name' | 'area_name' | 'area_fullname', string>

export interface Official extends Sparse<Details> {
  userid: string
  username: string
}

/** Officials of the user's area: supervising ("1"), quarantine ("2"), administration ("3"). */
export const GetMonitorList = quickGet<Official[]>('Users/GetMonitorList').byAnyone(
  (
    PageSize?: number,
    PageIndex?: number,
    username?: string,
    roleFlag?: string,
    town?: string,
    sortname?: string,
    sortorder?: string,
  ) => ({ area_id: getState().area_id, PageIndex, PageSize, username, roleFlag, town, sortname, sortorder }),
)

interface ContactFilter {
  type?: string
  PageSize: number
  PageIndex: number
  searchtxt?: string
  town?: string
}

/** Quarantine officers and brokers of the working area. */
export const GetContactorList = quickGet('Users/GetContactorList').by((filter: ContactFilter) => ({
  ...pick(filter, 'type', 'PageSize', 'PageIndex', 'searchtxt', 'town'),
  ...area(),
}))
