import { type User, userOf } from './sessions'
import { sharedTable } from './table'
import type { Asked } from './world'

/** What comes back goes out as JSON, a Response as it is. */
export type Answer = (asked: Asked) => unknown

const answers = sharedTable<Answer>('answers')

/** Adds answers by method and path: `answer({ 'GET /api/Base/GetTownList': lookup<typeof app.GetTownList>(…) })`. */
export const answer: (more: Record<`${'GET' | 'POST'} /${string}`, Answer>) => void = answers.add

export const answerTo = (request: string): Answer | undefined => answers.get(request)

/** What the request row expects of the server; anything, where the row hands the reply on unread. */
export type ReplyOf<Row> = Row extends (...call: infer Call) => void
  ? Call extends [...unknown[], (result: infer Result) => void]
    ? ContentOf<Extract<Result, { code: 1 }>>
    : unknown
  : unknown

type ContentOf<Success> = [Success] extends [never] ? unknown : Success extends { content: infer Reply } ? Reply : never

/** What stands in the row's envelope. */
type ResultOf<Row> = Row extends unknown
  ? NonNullable<ReplyOf<Row>> extends { result?: infer Result }
    ? Result | undefined
    : unknown
  : never

/** Why the server says no; it goes out as status -1 with this message. */
export class Refusal extends Error {}

/** How servers say that they have found nothing. */
type Nothing = Record<string, never> | undefined

type Act<Reply> = (asked: Asked, user: User) => Reply | Refusal

const LOST = { status: -9, msg: '登录状态失效' }

const signedIn =
  (toStrangers: unknown, act: Act<unknown>): Answer =>
  asked => {
    const user = userOf(asked)
    return user ? act(asked, user) : toStrangers
  }

// Each of the following wants the type of the row that asks, and takes no reply without it.

/** An answer for which nobody has to be logged in. */
export const forAnyone = <Row = never>(find: (asked: Asked) => ReplyOf<Row> | Refusal): Answer => find

/** A lookup that answers null to strangers. */
export const lookup = <Row = never>(find: Act<ReplyOf<Row> | Nothing>): Answer => signedIn(null, find)

/** A write or read whose reply has a status, 1 unless `act` says otherwise, and -9 for strangers. */
export const withStatus = <Row = never>(act: Act<Partial<ReplyOf<Row>>>): Answer =>
  signedIn(LOST, (asked, user) => {
    const reply = act(asked, user)
    return reply instanceof Refusal ? reply : { status: 1, msg: '', ...reply }
  })

/** The same where the reply holds nothing but a result, which is what `act` returns. */
export const enveloped = <Row = never>(act: Act<ResultOf<Row>>): Answer =>
  withStatus<unknown>((asked, user) => {
    const result = act(asked, user)
    return result instanceof Refusal ? result : { result }
  })
