import { storage } from '#platform'
import type { Envelope } from '../core/envelope'
import { FAILED, get, identity } from '../core/operation'
import { phoneDescription } from '../core/phone'
import { createState, setPlant, type UserRecord, WORKING_AREA } from '../core/session'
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

export const GetLogin = get<Envelope<UserRecord>>('Users/GetLogin').with((info: LoginInfo) => ({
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
    setPlant()
    createState(result)
    done()
  })
}

export const GetUserInfo = get<Envelope<UserRecord>>('Users/GetUserInfo').with(() => ({
  ...phone(),
  ...identity(),
  login_account: login_account(),
}))

export const GetChgRole = get<Envelope<UserRecord>>('Users/GetChgRole').with(
  (tabuserid: string, client: Pick<LoginInfo, 'clientid' | 'push_token'>) => ({
    cid: client.clientid,
    push_token: client.push_token,
    ...phone(),
    ...identity(),
    tabuserid,
    login_account: login_account(),
  }),
)

export const logout = get<Envelope>('Users/GetSignout').by()
