import { yesOrNo } from '#platform'
import type { Keeper } from './keeper'

/** The farm, lorry, batch or certificate that a record is about. */
export interface Thing<Held extends object> {
  draft: Keeper<Held>
  /** What the user calls it, as "养殖户", and which one it is. */
  called: string
  name: () => string
  /** The fields that count as work on it: once something stands there, whoever names another thing is asked. */
  work: readonly (keyof Held)[]
  /** What the thing itself has told of these. */
  told?: () => Partial<Held>
  /** What the record of the next thing has from this one. All else begins empty. */
  stays?: () => Partial<Held>
}

/** What became of the record: the form is ready for another thing, it is put right, or it stays as it was. */
type Outcome = 'begun' | 'corrected' | 'unchanged'

interface Question {
  /** What is wanted now, which may be nothing (""). */
  next?: string
  /** How another record would begin: this one is kept, or emptied. Without one it can only be put right. */
  other?: '另建一单' | '清空重填'
  /** It is rather put right. */
  isSlip?: boolean
}

/** Says what a record is `about`, and asks whether another one begins or this one is put right. */
export async function asksForAnother(about: string, { next, other, isSlip }: Question): Promise<Outcome> {
  const change = next === undefined ? '' : `，现在${next ? `是${next}` : '没有'}`
  const offersToCorrect = !other || !!isSlip
  const [yes, no] = offersToCorrect ? ['更正本单', other] : [other, '更正本单']
  const question = next && other === '清空重填' ? '已有的照片和填写内容是否清空？' : `是否${yes}？`
  const answer = await yesOrNo(`本单的${about}${change}。${question}`, other ? { yes, no } : undefined)
  if (answer === offersToCorrect) return 'corrected'
  return answer === undefined || !other ? 'unchanged' : 'begun'
}

/** Whether a record belongs to its thing: from then on, whoever names another one is asked. */
export const isBound = <Held extends object>({ draft, name, work, told }: Thing<Held>): boolean =>
  !!draft.begin && !!name() && (draft.waits() || draft.isFilled(work, told?.()))

/**
 * Asks whoever names another thing, once something belongs to the first one: another one begins with an empty record, and a
 * correction keeps all that is there. One that was sent in vain goes on waiting when another one begins here.
 */
export async function beginOrCorrect<Held extends object>(thing: Thing<Held>, next?: string): Promise<Outcome> {
  const { draft, called, name, stays } = thing
  if (!(draft.begin ? isBound(thing) : name())) return 'begun'
  const other = draft.begin && (draft.waits() ? '另建一单' : '清空重填')
  const outcome = await asksForAnother(`${called}是${name()}`, { next, other, isSlip: !next })
  return outcome !== 'begun' || (await draft.begin?.(stays?.())) ? outcome : 'unchanged'
}
