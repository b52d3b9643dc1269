import { storage, toast } from '#platform'
import {
  type Ask,
  app,
  createState,
  type Envelope,
  getState,
  LOGGED_OUT_SHORT,
  lastRegion,
  loginOfNow,
  type Policy,
  patience,
  relogin,
  serverOf,
  silently,
  toastFailed,
  type UserRecord,
} from '#requests'

type Told = Policy<Envelope<UserRecord>>

/**
 * Makes sure that the client still talks to the right server, and reads the user anew. True when there may be
 * something new to show.
 */
export const renewSession = async (ask: Ask, told?: Told): Promise<boolean> =>
  (await isSameServer(ask)) && isSameUser(ask, told)

export const isSameUser = async (ask: Ask, told?: Told): Promise<boolean> =>
  getState().rolecode === 'ETUSER' || readUser(ask, told)

/**
 * Only another address ends a login, whenever it comes. Without an answer that can be used, the server that was found last
 * goes on.
 */
export const isSameServer = (ask: Ask): Promise<boolean> =>
  Promise.race([compareServer(ask), patience().then(() => true)])

async function compareServer(ask: Ask): Promise<boolean> {
  let goesOn = false
  const failed = (): void => {
    goesOn = true
  }
  const server = await serverOf(ask, lastRegion().area_id, { failed })
  if (server === undefined) return goesOn
  if (server === storage.get('$Kestrav_server')) return true
  void relogin('服务器地址变更，请重新登录')
  return false
}

/** Where a user whom the server refuses has to log in again. */
export const orLogin: Told = { relogin: LOGGED_OUT_SHORT, refused: ({ msg }) => relogin(msg || undefined) }

/** What the homes of slaughterhouses and checkpoints say when a reply doesn't come; a banner tells of no network. */
export const toldOnSite: Policy = {
  offline: silently,
  failed: () => toast('请求失败，网络状况不佳或服务器出错！'),
  relogin: LOGGED_OUT_SHORT,
}

export async function readUser(ask: Ask, told?: Told): Promise<boolean> {
  const isSameLogin = loginOfNow()
  const reply = await ask(app.GetUserInfo, [], { refused: silently, failed: toastFailed, ...told })
  if (!reply?.result?.userid || !isSameLogin()) return false
  createState(reply.result)
  return true
}
