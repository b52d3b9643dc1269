import { storage } from '../../platform'
import { GetUserInfo, lastAccount } from '../../requests/app'
import { type Ask, LOGGED_OUT_SHORT, type Policy, relogin, silently, toastFailed } from '../../requests/ask'
import { serverOf } from '../../requests/discovery'
import { appConfig } from '../../requests/edition'
import type { Envelope } from '../../requests/envelope'
import { createState, getState, type UserRecord } from '../../requests/session'

/** Editions whose regions are found by the area of the account. */
const BY_AREA = ['KORPA', 'BELTO', 'GALI', 'XXXX']

type Told = Policy<Envelope<UserRecord>>

/**
 * Makes sure that the client still talks to the right server, and reads the user anew. True when there may be
 * something new to show.
 */
export const renewSession = async (ask: Ask, told?: Told): Promise<boolean> =>
  (await isSameServer(ask)) && (getState().rolecode === 'ETUSER' || (await readUser(ask, told)))

async function isSameServer(ask: Ask): Promise<boolean> {
  const area = BY_AREA.includes(appConfig().appflag) ? lastAccount.get().area_id : ''
  const notFound = (): void => {
    storage.set('$Kestrav_server', '')
    void relogin('服务器地址获取失败，请重新登录')
  }
  const server = await serverOf(ask, area, { failed: notFound })
  if (server === undefined) return false
  if (server === storage.get('$Kestrav_server')) return true
  void relogin('服务器地址变更，请重新登录')
  return false
}

/** Where a user whom the server refuses has to log in again. */
export const orLogin: Told = { relogin: LOGGED_OUT_SHORT, refused: ({ msg }) => relogin(msg || undefined) }

export async function readUser(ask: Ask, told?: Told): Promise<boolean> {
  const reply = await ask(GetUserInfo, [], { refused: silently, failed: toastFailed, ...told })
  if (!reply?.result) return false
  createState(reply.result)
  return true
}
