import { byAnyone, change, get, identity, pick, quickGet, quickPost, workingArea } from '../core/operation'
import { page } from '../core/page'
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

export const PostAddSonuser = quickPost<(account: SubAccount) => unknown>('Users/PostAddSonuser', account => ({
  iswx: 0,
  ...identity(),
  cp_guid: getState().farm_guid,
  area_id: getState().area_id,
  sonuserid: account.sonuserid || '0',
  ...pick(account, 'account', 'isforbid', 'role', 'username', 'note', 'town'),
}))

export const GetSysUserList = quickGet<(PageSize?: number, PageIndex?: number, searchtxt?: string) => unknown>(
  'Users/GetSysUserList',
  (...asked) =>
    page({
      ...byAnyone('PageSize', 'PageIndex', 'searchtxt')(...asked),
      param_areaid: workingArea(),
      cp_guid: getState().farm_guid,
    }),
)

const appflag = 'vandu'

export const GetSonuserDetail = get<(sonuserid: string) => unknown>('Users/GetSonuserDetail', sonuserid => ({
  ...identity(1),
  appflag,
  sonuserid,
}))

export const GetDelSonuser = change<(sonuserid: string) => unknown>('Users/GetDelSonuser', sonuserid => ({
  ...identity(1),
  sonuserid,
  appflag,
}))
