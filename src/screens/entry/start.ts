import { alert, device, network, runtime, storage } from '#platform'
import {
  answerTo,
  app,
  businessServer,
  codeOf,
  createState,
  describePhone,
  findServer,
  getState,
  isUnanswered,
  LOGGED_OUT_SHORT,
  tellNotFound,
} from '#requests'
import { settings } from '#settings'

/** Goes on with the stored login if there is one and the server accepts it; otherwise the user has to log in. */
export async function start(area_id: string): Promise<boolean> {
  runtime.userAgent = `$$${device.facts().id}##${runtime.userAgent}`
  storage.set('$Kestrav_server1', settings.directoryServer)
  cleanErrlog()
  const described = describePhone()
  if (!isLoggedIn()) {
    void findServer(area_id)
    return false
  }
  if (!network.connected) return goOn()
  let answered = true
  const failed = (reason = ''): void => {
    answered = !isUnanswered(reason)
    tellNotFound()
  }
  const [found] = await Promise.all([findServer(area_id, { failed }), described])
  if (found) return isAccepted()
  return !answered && goOn()
}

/** Without a network the login goes on with the server that was found last. */
function goOn(): boolean {
  if (!businessServer()) storage.set('$Kestrav_server', storage.get('$Lumek_server') ?? '')
  return true
}

export function isLoggedIn(): boolean {
  const { userid, token } = getState()
  return !!userid && !!token && hasAgreed()
}

/** Vet-drug businesses enter only after they have accepted the terms of use. */
export const hasAgreed = (): boolean => getState().userType !== 'SLSY' || storage.get('$Kestrav_agreeApp') === '1'

/** A server that doesn't answer has nothing against the login. */
async function isAccepted(): Promise<boolean> {
  const { code, content } = await answerTo(app.GetUserInfo, [])
  if (code === 0) return true
  if (codeOf(content?.status) === 1 && content?.result) {
    if (content.result.userid) createState(content.result)
    return true
  }
  void alert(LOGGED_OUT_SHORT)
  return false
}

/** Forgets the usage errors of a user whose last one is more than two days old. */
function cleanErrlog(): void {
  const key = `$Errlog${getState().userid}`
  try {
    const last = new Date(JSON.parse(storage.get(key) ?? '').at(-1).time)
    last.setDate(last.getDate() + 2)
    if (last < new Date()) storage.set(key, '')
  } catch {
    // Nothing that can be read is nothing to clean.
  }
}
