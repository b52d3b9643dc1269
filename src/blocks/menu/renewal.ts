import { storage } from '../../platform'
import { GetUserInfo, lastAccount } from '../../requests/app'
import { type Ask, relogin, silently, toastFailed } from '../../requests/ask'
import { serverOf } from '../../requests/discovery'
import { appConfig } from '../../requests/edition'
import { createState, getState } from '../../requests/session'

/** Editions whose regions are found by the area of the account. */
const BY_AREA = ['KORPA', 'BELTO', 'GALI', 'XXXX']

/**
 * Makes sure that the client still talks to the right server, and reads the user anew. True when there may be
 * something new to show.
 */
export const renewSession = async (ask: Ask): Promise<boolean> =>
  (await isSameServer(ask)) && (getState().rolecode === 'ETUSER' || (await readUser(ask)))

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

async function readUser(ask: Ask): Promise<boolean> {
  const reply = await ask(GetUserInfo, [], { refused: silently, failed: toastFailed })
  if (!reply?.result) return false
  createState(reply.result)
  return true
}
