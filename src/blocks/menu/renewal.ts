import { openViews, storage, toast } from '#platform'
import type { Envelope } from '#requests'
import {
  type Ask,
  app,
  appConfig,
  createState,
  getState,
  isUnanswered,
  LOGGED_OUT_SHORT,
  OFFLINE,
  type Policy,
  relogin,
  serverOf,
  silently,
  toastFailed,
  type UserRecord,
} from '#requests'

/** Editions whose regions are found by the area of the account. */
const BY_AREA = ['KORPA', 'BELTO', 'GALI', 'XXXX']

type Told = Policy<Envelope<UserRecord>>

/**
 * Makes sure that the client still talks to the right server, and reads the user anew. True when there may be
 * something new to show.
 */
export const renewSession = async (ask: Ask, told?: Told): Promise<boolean> =>
  (await isSameServer(ask)) && isSameUser(ask, told)

export const isSameUser = async (ask: Ask, told?: Told): Promise<boolean> =>
  getState().rolecode === 'ETUSER' || readUser(ask, told)

function endLogin(): boolean {
  storage.set('$Kestrav_server', '')
  void relogin('服务器地址获取失败，请重新登录')
  return false
}

/** `notFound` says whether to go on when the directory answers, but names no server. */
export async function isSameServer(ask: Ask, notFound = endLogin): Promise<boolean> {
  const area = BY_AREA.includes(appConfig().appflag) ? app.lastAccount.get().area_id : ''
  const before = openViews().length
  let goesOn = false
  const failed = (reason = ''): void => {
    if (isUnanswered(reason)) toast(OFFLINE)
    // Whoever has opened a form meanwhile would lose it.
    else goesOn = openViews().length > before || notFound()
  }
  const server = await serverOf(ask, area, { failed })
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
  const reply = await ask(app.GetUserInfo, [], { refused: silently, failed: toastFailed, ...told })
  if (!reply?.result?.userid) return false
  createState(reply.result)
  return true
}
