import { alert, call, device, ENTRY, network, perhapsStored, push, runtime, storage, underWay } from '#platform'
import {
  answerTo,
  app,
  codeOf,
  createState,
  describePhone,
  findServer,
  getState,
  LOGGED_OUT_SHORT,
  loginOfNow,
  lostByStatus,
  patience,
  relogin,
  resumeServer,
  setState,
} from '#requests'
import { settings } from '#settings'
import { cleanErrlog } from './errlog'
import { mainScreenOf } from './mainScreens'

/**
 * Goes on with the stored login if there is one and no server refuses it; otherwise the user has to log in. What servers
 * say counts also when it comes late.
 */
export async function start(area_id: string): Promise<boolean> {
  // An app shell may still have the one of the start before.
  runtime.userAgent = `$$${device.facts().id}##${runtime.userAgent.replace(/^\$\$.*?##/, '')}`
  void push.register()
  storage.set('$Kestrav_server1', settings.directoryServer)
  cleanErrlog()
  if (underWay.hasBrokenOff()) void alert(perhapsStored('上次提交时客户端中断，'))
  const described = describePhone()
  if (!isLoggedIn()) {
    // A login may have been lost just before the client ended.
    setState({})
    void findServer(area_id)
    return false
  }
  if (!network.connected) {
    resumeServer()
    return true
  }
  let isLate = false
  const asked = askServers(area_id, described).then(answer => {
    if (isLate) hearLate(answer)
    else if (answer === 'lost' || answer === 'refused') {
      // At once: otherwise whoever has found the phone could enter without a network.
      if (answer === 'lost') setState({})
      void alert(LOGGED_OUT_SHORT)
    }
    return answer === 'accepted' || answer === 'none'
  })
  const waited = patience().then(() => resumeServer() || asked)
  return Promise.race([asked, waited]).finally(() => {
    isLate = true
  })
}

/** A server that refuses for another reason than a lost login, as while it is being looked after, may let the user in later. */
type Answer = 'accepted' | 'lost' | 'refused' | 'none' | 'no server'

/** Looks for the business server and asks it for the user. One that doesn't answer has nothing against the login. */
async function askServers(area_id: string, described: Promise<void>): Promise<Answer> {
  const [found] = await Promise.all([findServer(area_id), described])
  if (!found && !resumeServer()) return 'no server'
  const isSameLogin = loginOfNow()
  const { code, content } = await answerTo(app.GetUserInfo, [])
  // Meanwhile the user may have changed the role, or left.
  if (code === 0 || !isSameLogin()) return 'none'
  if (content === null || lostByStatus(content)) return 'lost'
  const status = codeOf(content.status)
  if (status === 1 && content.result?.userid) {
    createState(content.result)
    return 'accepted'
  }
  return status === undefined || status === 1 ? 'none' : 'refused'
}

/** The user is at work already. */
function hearLate(answer: Answer): void {
  if (answer === 'lost') void relogin(LOGGED_OUT_SHORT)
  if (answer !== 'accepted') return
  call(ENTRY, 'change_index_title')
  call(mainScreenOf(getState().userType).home, 'init_zhuye')
}

export function isLoggedIn(): boolean {
  const { userid, token } = getState()
  return !!userid && !!token && hasAgreed()
}

/** Vet-drug businesses enter only after they have accepted the terms of use. */
export const hasAgreed = (): boolean => getState().userType !== 'SLSY' || storage.get('$Kestrav_agreeApp') === '1'
