import { type User, userOf } from './sessions'
import { sharedTable } from './table'
import type { Asked } from './world'

/** What comes back goes out as JSON, a Response as it is. */
export type Answer = (asked: Asked) => unknown

const answers = sharedTable<Answer>('answers')

/** Adds answers by method and path: `answer({ 'GET /api/Base/GetTownList': lookup<typeof app.GetTownList>(…) })`. */
export const answer: (more: Record<`${'GET' | 'POST'} /${string}`, Answer>) => void = answers.add

export const answerTo = (request: string): Answer | undefined => answers.entries.get(request)

/** What the request row expects of the server; anything, where the row hands the reply on unread. */
export type ReplyOf<Row> = Row extends (...call: infer Call) => void
  ? Call extends [...unknown[], (result: infer Result) => void]
    ? ContentOf<Extract<Result, { code: 1 }>>
    : unknown
  : unknown

type ContentOf<Success> = [Success] extends [never] ? unknown : Success extends { content: infer Reply } ? Reply : never

/** What stands in the row's envelope. */
export type ResultOf<Row> = NonNullable<ReplyOf<Row>> extends { result?: infer Result } ? Result | undefined : unknown

/** Why the server says no; `enveloped` makes status -1 of it. */
export class Refusal extends Error {}

/** An answer for which nobody has to be logged in. */
export const forAnyone = <Row>(find: (asked: Asked) => ReplyOf<Row>): Answer => find

/** A lookup that answers null to strangers. */
export const lookup =
  <Row>(find: (asked: Asked, user: User) => ReplyOf<Row>): Answer =>
  asked => {
    const user = userOf(asked)
    return user ? find(asked, user) : null
  }

/** A write, or a read in an envelope, that answers -9 to strangers. What `act` returns is the result. */
export const enveloped =
  <Row>(act: (asked: Asked, user: User) => ResultOf<Row> | Refusal): Answer =>
  asked => {
    const user = userOf(asked)
    if (!user) return { status: -9, msg: '登录状态失效' }
    const result = act(asked, user)
    return result instanceof Refusal ? { status: -1, msg: result.message } : { status: 1, msg: '', result }
  }
