import { shallowRef } from 'vue'
import {
  alert,
  endWaiting,
  network,
  perhapsStored,
  runtime,
  STOPPED,
  tellOnce,
  toast,
  type UploadResult,
  useView,
  wait,
  wouldLoseEntries,
} from '#platform'
import { codeOf } from './codes'
import type { Envelope } from './envelope'
import { FAILED, type Operation, type RequestResult, type Unanswered } from './operation'
import { setState, updateState } from './session'
import { conform } from './shape'
import type { StatusResult } from './upload'

export const OFFLINE = '网络无连接，暂时无法操作！'
export const LOGGED_OUT = '您的账号在其他地方登录了或登录状态失效，请重新登录！'
export const LOGGED_OUT_SHORT = '登录状态失效，请重新登录！'

type Result = (RequestResult | StatusResult | UploadResult) & Unanswered

/** What came back: a reply that can be used, or how the user is told that there is none. */
interface Heard<Reply> extends Unanswered {
  reply?: Reply
  tell?: () => unknown
}

type ReplyOf<R> = R extends { code: 1; content: infer Reply } ? Reply : R extends { code: 0 } ? never : Envelope

/** What differs from one question to the next; without it the user sees what most screens show. */
export interface Policy<Reply = unknown> {
  /** Shows a waiting indicator with this text. */
  wait?: string
  /** Without a network nothing is sent. */
  offline?: () => unknown
  /** How the reply says that the login is no longer valid. Only who says `never` takes null for an answer. */
  lost?: (reply: Reply | null) => boolean
  /** What the user then reads; "" leads to the login form without a word. */
  relogin?: string
  /** How the reply says no; most do it with the status -1. */
  isRefusal?: (reply: Reply) => boolean
  /** The server said no. */
  refused?: (reply: Reply) => unknown
  /**
   * No reply, or none that can be read; the text says why, and uploads add their HTTP status. What was sent may be stored
   * all the same.
   */
  failed?: (reason: string, status: number, mayBeStored?: boolean) => unknown
  /** The user has stopped the upload. */
  stopped?: () => unknown
  /** Whether anybody still wants the answer; if not, it is dropped without a word. */
  wanted?: () => boolean
  /** Runs the request: whoever keeps what is sent notes before and after it whether that may have arrived. */
  sending?: <R extends Unanswered>(request: () => Promise<R>) => Promise<R>
}

export type Ask = <Args extends unknown[], R extends Result>(
  operation: Operation<Args, R>,
  args: NoInfer<Args>,
  policy?: Policy<ReplyOf<R>>,
) => Promise<ReplyOf<R> | undefined>

/**
 * Asks a server and has the whole conversation with the user around it. Resolves with nothing when that has ended it,
 * and otherwise with a reply whose lists, records and texts are what the type of the row says.
 */
export const ask: Ask = async (operation, args, policy = {}) => {
  type Reply = NonNullable<Parameters<NonNullable<typeof policy.refused>>>[0]
  const { offline = () => toast(OFFLINE), lost = isLoggedOut, relogin: text, refused = alertRefusal } = policy
  const { failed = alertReason, wanted = () => true, isRefusal = whenStatus(-1) } = policy
  const { stopped = () => toast(STOPPED), sending = request => request() } = policy
  if (!network.connected) {
    // A form that opens asks for several lists, each of which says it in its own words.
    tellOnce('network', offline)
    return undefined
  }
  const stopWaiting = policy.wait === undefined ? undefined : wait(policy.wait)
  const { isWrite, shape, needsList } = operation

  /** Only a clear answer to a write says whether it is stored: a yes, a no in the server's own words, or a lost login. */
  function read(result: Result): Heard<Reply> {
    const fail = ({ reason, mayBeStored: isUnclear }: Failure = UNREADABLE): Heard<Reply> => {
      const mayBeStored = isWrite && isUnclear
      const words = mayBeStored ? perhapsStored(reason || FAILED) : reason
      return { mayBeStored, tell: () => failed(words, httpStatusOf(result), mayBeStored) }
    }
    const said = readResult(result)
    if ('reason' in said) return said.reason === STOPPED ? { ...said, tell: stopped } : fail(said)
    const reply = said.reply as Reply
    if (isWrite && reply !== null && !hasCode(reply) && isRefusal !== whenNo) return fail()
    if (lost(reply)) return { tell: () => relogin(text) }
    if (reply === null && (isWrite || lost !== never)) return fail()
    if (isRefusal(reply)) return { tell: () => refused(reply) }
    if (reply === null || !shape) return { reply }
    const conformed = conform(reply, shape)
    const fits = conformed.fits && (!needsList || Array.isArray(reply))
    // What a write has brought about doesn't hang on an odd detail of the reply.
    return fits || isWrite ? { reply: conformed.reply as Reply } : fail()
  }

  const heard = await sending(async () => {
    const heard = read(await answerTo(operation, args))
    if (isWrite) writes.value++
    if (heard.mayBeStored) unanswered.value++
    return heard
  }).finally(stopWaiting)
  if (!wanted()) return undefined
  heard.tell?.()
  return heard.reply
}

/** How many records have gone to the server. One without a clear answer may have arrived, too. */
export const writes = shallowRef(0)

/** How many of them got none. */
export const unanswered = shallowRef(0)

/** `ask` for a view: an answer that comes after the view has closed is dropped. */
export function useAsk(): Ask {
  const view = useView()
  return (operation, args, policy) => ask(operation, args, { wanted: () => view.alive, ...policy })
}

/** The same for questions that replace each other, as a search does while one types: only the newest is answered. */
export function useNewestAsk(): Ask {
  const view = useView()
  let newest = 0
  return (operation, args, policy) => {
    const own = ++newest
    return ask(operation, args, { wanted: () => view.alive && own === newest, ...policy })
  }
}

/** The bare result of an operation, for callers that say nothing to the user. */
export const answerTo = <Args extends unknown[], R>(operation: Operation<Args, R>, args: NoInfer<Args>): Promise<R> =>
  new Promise(resolve => operation(...([...args, resolve] as [...Args, (result: R) => void])))

interface Failure extends Unanswered {
  reason: string
}

const UNREADABLE: Failure = { reason: FAILED, mayBeStored: true }

function readResult(result: Result): { reply: unknown } | Failure {
  const { mayBeStored } = result
  if (!('body' in result) && result.code === 1) return { reply: result.content }
  if (!('body' in result) && result.code === 0) return { reason: String(result.content), mayBeStored }
  const [status, body] = 'body' in result ? [result.status, result.body] : [result.code, String(result.content)]
  // A page that a server or a gateway shows is nothing to read in a message.
  if (status !== 200) return { reason: /^\s*</.test(body) ? '' : body, mayBeStored }
  try {
    return { reply: JSON.parse(body) }
  } catch {
    return UNREADABLE
  }
}

const httpStatusOf = (result: Result): number => ('body' in result ? (result.status ?? 0) : result.code)

/** Whoever answers a write says by a code what became of it. What has none comes from something else on the way. */
function hasCode(reply: unknown): boolean {
  const { status, result } = { ...(reply as Partial<Envelope> | null) }
  return codeOf(status) !== undefined || codeOf(result) !== undefined
}

const statusOf = (reply: unknown): unknown => (reply as Partial<Envelope> | null)?.status

/** A bare reply is null, an envelope has the status -9 or -2. */
const isLoggedOut = (reply: unknown): boolean => reply === null || [-9, -2].includes(Number(statusOf(reply)))

/** For replies that say it only through a status, and through which. */
export const whenStatus =
  (...statuses: number[]) =>
  (reply: unknown): boolean =>
    statuses.includes(Number(statusOf(reply)))

/** Where null says nothing of the login. */
export const lostByStatus = whenStatus(-9, -2)

/** For writes that take every status but 1 for a no. */
export const unlessDone = (reply: unknown): boolean => Number(statusOf(reply)) !== 1

/** For writes that say yes with any word, or with none. */
export const whenNo = (reply: unknown): boolean => Number(statusOf(reply) ?? 1) <= 0

export const never = (): boolean => false
/** Forms say it in an alert, where a toast would be gone before it is read. */
export const alertOffline = (): Promise<void> => alert(OFFLINE)
export const silently = (): void => {}

export const alertReason = (reason: string): Promise<void> => alert(reason || FAILED)
/** A failure in a screen's own words, unless the server may have got it: whoever sends that again has to know. */
export const failedAs =
  <Told>(text: string, tell: (text: string) => Told) =>
  (reason?: unknown, _status?: number, mayBeStored?: boolean): Told | Promise<void> =>
    mayBeStored ? alert(String(reason)) : tell(text)
export const alertFailed = failedAs(FAILED, alert)
export const toastFailed = failedAs(FAILED, toast)
export const alertRefusal = (reply: unknown): Promise<void> => alert((reply as Envelope | null)?.msg || FAILED)
/** Some actions give their reason as the `result`. */
export const alertResult = ({ result, msg }: Envelope): Promise<void> => alert(String(result || msg || FAILED))

/** The client is about to start anew at the login form: nobody is asked whether he wants to leave what is open. */
export const isLoginLost = shallowRef(false)

/** The login is no longer valid: says so once, however many replies tell it, and starts anew at the login form. */
export async function relogin(text = LOGGED_OUT): Promise<void> {
  if (isLoginLost.value) return
  isLoginLost.value = true
  endWaiting()
  // Nobody gets in with it again by ending the client now. Forms behind the alert still know whose they are.
  updateState('token', '')
  // A form that only overhears why its record didn't arrive doesn't keep this from the user.
  await undefined
  // New records wait for their user now. What he has changed in stored ones doesn't.
  const about = wouldLoseEntries() ? '重新登录后，未保存的修改将会丢失。' : undefined
  if (text || about) await alert(text || LOGGED_OUT, { about })
  setState({})
  await runtime.restart()
  isLoginLost.value = false
}
