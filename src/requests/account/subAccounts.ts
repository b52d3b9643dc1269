import { area, change, get, identity, pick, quickGet, quickPost } from '../core/operation'
import { getState } from '../core/session'

/** An account that a farm gives to one of its people. */
export interface SubAccount {
  /** Empty for a new one. */
  sonuserid?: string
  account?: string
  isforbid?: string
  role?: string
  username?: string
  note?: string
  town?: string
}

export const PostAddSonuser = quickPost('Users/PostAddSonuser').with((account: SubAccount) => ({
  iswx: 0,
  ...identity(),
  cp_guid: getState().farm_guid,
  area_id: getState().area_id,
  sonuserid: account.sonuserid || '0',
  ...pick(account, 'account', 'isforbid', 'role', 'username', 'note', 'town'),
}))

export const GetSysUserList = quickGet('Users/GetSysUserList').byAnyone(
  (PageSize?: number, PageIndex?: number, searchtxt?: string) => ({
    ...area(),
    cp_guid: getState().farm_guid,
    PageSize,
    PageIndex,
    searchtxt,
  }),
)

const appflag = 'vandu'

export const GetSonuserDetail = get('Users/GetSonuserDetail').with((sonuserid: string) => ({
  ...identity(1),
  appflag,
  sonuserid,
}))

export const GetDelSonuser = change('Users/GetDelSonuser').with((sonuserid: string) => ({
  ...identity(1),
  sonuserid,
  appflag,
}))
