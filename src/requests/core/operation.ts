import { type HttpAnswer, type HttpFailure, type HttpRequest, http, isUnanswered, storage, underWay } from '#platform'
import { log } from './log'
import { getState, WORKING_AREA } from './session'
import type { Shape } from './shape'
import { asText } from './texts'

/** What an operation hands back: 1 with the server's reply as it came, or 0 with a text that says what went wrong. */
export type RequestResult<R = unknown> = { code: 1; content: R } | ({ code: 0; content: string } & Unanswered)

/** A record that went out without an answer may have arrived: whoever sends it again has to know. */
export interface Unanswered {
  mayBeStored?: boolean
}

export type Done<Result> = (result: Result) => void

/** Arguments first, the completion last; calls it exactly once and never throws. */
export interface Operation<Args extends unknown[], Result> {
  (...args: Args): void
  (...call: [...args: Args, done: Done<Result>]): void
  /** Of its reply; the build adds it to every exported row. */
  shape?: Shape
  /** Sends something that the server keeps. */
  isWrite?: boolean
  needsList?: boolean
}

export type Values = Record<string, unknown>

/** The fields of a record that go out under their own names, in this order. */
export const pick = <T extends object, Name extends keyof T & string>(record: T, ...names: Name[]): Pick<T, Name> =>
  Object.fromEntries(names.map(name => [name, record[name]])) as Pick<T, Name>

/** What goes out, by the names and in the order of the server. */
type Build<Args extends unknown[]> = (...args: Args) => Values

/** "Controller/Action", letter case as the server has it; a few actions are only known when they are asked. */
type Path = string | (() => string)

export interface RequestOptions {
  /** After how long the request is given up, 0 for never; 30 where a row says nothing. */
  seconds?: number
  /** How a failure reads. */
  failure?: (text: string, failure: HttpFailure) => string
  /** The server that answers; the business server of the region where a row says nothing. It is told the first argument. */
  server?: (first: never) => string
  /** Sends the parameters as a JSON body. */
  json?: boolean
  /** Takes an empty body for null, and not for a failure. */
  emptyIsNull?: boolean
  /** Several views ask for it in one moment, and it goes out once. Only for what nobody could have changed in between. */
  joins?: boolean
  /** An empty text is no empty list here, but a failure: a record may leave out only what really isn't asked for. */
  needsList?: boolean
}

type Kind = Pick<HttpRequest, 'method'> & Pick<Operation<never, never>, 'isWrite'>

const row =
  (kind: Kind) =>
  <Reply = unknown>(path: Path, options?: RequestOptions) => {
    const sending =
      (who: () => Values) =>
      <Args extends unknown[] = []>(build: Build<Args> = () => ({})) =>
        operation<Args, Reply>(kind, path, (...args) => ({ ...who(), ...build(...args) }), options)
    return {
      /** Sends who asks, and then what is built of the arguments. */
      by: sending(() => identity()),
      /** The same for actions that expect 0 for what the session lacks. */
      byAnyone: sending(() => identity(0)),
      /** Sends nothing else. */
      with: sending(() => ({})),
    }
  }

/** A read: `get<Farm>('Counterpart/GetCpInfo').by((cp_guid: string) => ({ cp_guid }))`, where a farm is the reply. */
export const get = row({ method: 'GET' })

/** A change that the server wants as a GET, though its name may sound like a read. */
export const change = row({ method: 'GET', isWrite: true })

/** A write with a form body. */
export const post = row({ method: 'POST', isWrite: true })

/** Something that no screen shows, and that may arrive twice. */
export const report = row({ method: 'POST' })

// Without an answer, these are given up after ten seconds.
export const quickGet = <Reply = unknown>(path: Path) => get<Reply>(path, { seconds: 10 })
export const quickChange = <Reply = unknown>(path: Path) => change<Reply>(path, { seconds: 10 })
export const quickPost = <Reply = unknown>(path: Path) => post<Reply>(path, { seconds: 10 })

function operation<Args extends unknown[], Reply>(
  { method, isWrite = false }: Kind,
  path: Path,
  build: Build<Args>,
  { seconds = 30, failure = typed, server = businessServer, json, emptyIsNull, joins, needsList }: RequestOptions = {},
): Operation<Args, RequestResult<Reply>> {
  const send = (...call: unknown[]): void => {
    const [args, done] = splitCall<Args, RequestResult<Reply>>(call)
    const values = onFirstPage(build(...args))
    const address = addressOf(server(args[0] as never), typeof path === 'string' ? path : path())
    const parameters = Object.entries(values).map(([name, value]): [string, string] => [name, asText(value)])
    log(address, values)
    const request = { method, address, parameters, seconds, emptyIsNull, json: json ? values : undefined }
    const ended = isWrite ? underWay.begin() : undefined
    void (joins ? sendOnce(request) : sendTo(request).finally(forgetMoment)).then(answer => {
      ended?.()
      if ('failure' in answer) {
        log(address, answer.failure.kind, answer.failure.status)
        const reason = failure(getErrorText(answer.failure.kind), answer.failure)
        const { kind, status } = answer.failure
        // A connection that broke off can't be told from one that was never made.
        const mayBeStored = isWrite && kind !== 'abort' && isUnanswered(status)
        done({ code: 0, content: reason, ...(mayBeStored && { mayBeStored }) })
      } else {
        log(address, answer.reply)
        done({ code: 1, content: answer.reply as Reply })
      }
    })
  }
  return Object.assign(send, { isWrite, needsList })
}

/** Where the caller leaves the page of a list open, it is the first one with 20 rows. */
function onFirstPage(values: Values): Values {
  const first: Values = { pageindex: 1, pagesize: 20 }
  return Object.fromEntries(
    Object.entries(values).map(([name, value]) => [name, value || (first[name.toLowerCase()] ?? value)]),
  )
}

/** Before a server has been found nothing may go out: the address would lead to the client's own. */
const sendTo = async (request: HttpRequest): Promise<HttpAnswer> =>
  request.address ? http.send(request) : { failure: { kind: 'abort', status: 0 } }

const MOMENT = 300
const justSent = new Map<string, Promise<HttpAnswer>>()

/** Any other answer may be that to a write, after which nothing is as it was when these were sent. */
export const forgetMoment = (): void => justSent.clear()

/** Joins a request of the last moment that says the same and hasn't been answered. */
function sendOnce(request: HttpRequest): Promise<HttpAnswer> {
  const said = JSON.stringify([request.address, request.parameters])
  const known = justSent.get(said)
  if (known) return known
  const answer = sendTo(request)
  const forget = (): unknown => justSent.get(said) === answer && justSent.delete(said)
  justSent.set(said, answer)
  setTimeout(forget, MOMENT)
  return answer.finally(forget)
}

/** Tells the arguments of a call from its completion. */
export function splitCall<Args extends unknown[], Result>(call: unknown[]): [Args, Done<Result>] {
  const last = call.at(-1)
  return typeof last === 'function' ? [call.slice(0, -1) as Args, last as Done<Result>] : [call as Args, () => {}]
}

/** Rows name "Controller/Action"; paths that begin elsewhere stand there in full. Without a server there is no address. */
export const addressOf = (server: string, path: string): string =>
  server && (path.startsWith('/') ? server + path : `${server}/api/${path}`)

export const businessServer = (): string => storage.get('$Kestrav_server') ?? ''
export const directoryServer = (): string => storage.get('$Kestrav_server1') ?? ''

const ERROR_TEXTS: Record<string, string> = {
  timeout: '请求超时！',
  error: '请求出错！',
  null: '当前网络不稳定！',
}

export const FAILED = '请求失败！'

export const getErrorText = (kind: string): string => ERROR_TEXTS[kind] ?? FAILED

// How failures read: "请求出错！error500", "请求出错！ 500", "请求出错！" or "error".
const typed = (text: string, { kind, status }: HttpFailure): string => text + kind + status
export const spaced = (text: string, { status }: HttpFailure): string => `${text} ${status}`
export const textOnly = (text: string): string => text
export const kindOnly = (_text: string, { kind }: HttpFailure): string => kind

/** The user id and token that nearly every request begins with, or `otherwise` for what the session lacks. */
export function identity(otherwise: string | number = ''): { userid: string | number; token: string | number } {
  const { userid, token } = getState()
  return { userid: userid || otherwise, token: token || otherwise }
}

export const workingArea = (): string => storage.get(WORKING_AREA.id) ?? ''

/** The same under the name that most actions have for it. */
export const area = () => ({ param_areaid: workingArea() })
