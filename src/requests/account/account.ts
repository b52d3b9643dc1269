import { storage } from '#platform'
import { appConfig } from '../core/edition'
import type { Envelope } from '../core/envelope'
import { change, FAILED, get, identity, quickPost } from '../core/operation'
import { phoneDescription } from '../core/phone'
import { createState, PLANT, type UserRecord, WORKING_AREA } from '../core/session'
import { storedRecord } from '../core/storedRecord'

export interface LoginInfo {
  clientid?: string
  push_token?: string
  account: string
  pwd: string
  ipinfo: string
  phoneinfo: string
  area_id: string
  area_name: string
}

/** The last login attempt, without its password. */
export const lastAccount = storedRecord<{ account?: string; area_id?: string; area_name?: string }>('$Kestrav_account')

const phone = () => {
  const { ipinfo: ip, phoneinfo } = phoneDescription()
  return { ip, phoneinfo }
}
const login_account = (): string => lastAccount.get().account ?? ''

export const GetLogin = get<(info: LoginInfo) => Envelope<UserRecord>>('Users/GetLogin', info => ({
  cid: info.clientid,
  push_token: info.push_token,
  account: info.account,
  pwd: info.pwd,
  ip: info.ipinfo,
  phoneinfo: info.phoneinfo,
}))

/** Logs in. The completion gets a message when that failed, and nothing when the session record stands. */
export function login(info: LoginInfo, done: (failure?: string) => void = () => {}): void {
  lastAccount.set({ account: info.account, area_id: info.area_id, area_name: info.area_name })
  storage.set(WORKING_AREA.id, '')
  storage.set(WORKING_AREA.name, '')
  GetLogin(info, ({ code, content }) => {
    if (code === 0) return done(content)
    const { status, msg, result } = content ?? {}
    if (status === -1 || !result?.userid) return done(msg || FAILED)
    storage.set(PLANT.guid, '')
    storage.set(PLANT.name, '')
    createState(result)
    done()
  })
}

export const GetUserInfo = get<() => Envelope<UserRecord>>('Users/GetUserInfo', () => ({
  ...phone(),
  ...identity(),
  login_account: login_account(),
}))

export const GetChgRole = change<
  (userid: string, client: Pick<LoginInfo, 'clientid' | 'push_token'>) => Envelope<UserRecord>
>('Users/GetChgRole', (tabuserid, client) => ({
  cid: client.clientid,
  push_token: client.push_token,
  ...phone(),
  ...identity(),
  tabuserid,
  login_account: login_account(),
}))

export const logout = get<() => Envelope>('Users/GetSignout', () => identity())

export const editPwd = change<(change: { oldpwd: string; newpwd: string }) => Envelope>(
  'Users/GetEditPwd',
  ({ oldpwd, newpwd }) => ({ ...identity(), oldpwd, newpwd }),
)

export const GetEditTel = change<(change: { oldtel: string; newtel: string; password: string }) => Envelope>(
  'Users/GetEditTel',
  ({ oldtel, newtel, password }) => ({ ...identity(), oldtel, newtel, password }),
)

export interface AccountChoice {
  account: string
  username: string
  rolename: string
  userid: string
}

/** Sends a new password by SMS; status 2 hands back the accounts among which the user has to choose. */
export const PostResetPwd = quickPost<(telno: string, userid?: string) => Envelope<AccountChoice[]>>(
  'Users/PostResetPwd',
  (telno, userid) => ({ telno, userid, appflag: appConfig().appflag }),
)

export const GetSmsCheckcode = get<(request: Record<string, unknown>) => Envelope>(
  'Base/GetSmsCheckcode',
  request => request,
)

export const GetValidateCheckCode = get<(check: { telno: string; check_code: string }) => Envelope>(
  'Base/GetValidateCheckCode',
  ({ telno, check_code }) => ({ telno, check_code }),
)
