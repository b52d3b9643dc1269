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

/** Says what a record is about, and what is wanted now, which may be nothing (""). Answers which button was chosen. */
export async function askAbout<Answer extends string>(
  { called, name }: Pick<Thing<object>, 'called' | 'name'>,
  next: string | undefined,
  [yes, no]: [yes: Answer, no: Answer],
  question = `是否${yes}？`,
): Promise<Answer | undefined> {
  const change = next === undefined ? '' : `，现在${next ? `是${next}` : '没有'}`
  const answer = await yesOrNo(`本单的${called}是${name()}${change}。${question}`, { yes, no })
  return answer === undefined ? undefined : answer ? yes : no
}

/** What became of the record: the form is ready for another thing, it is put right, or it stays as it was. */
type Outcome = 'begun' | 'corrected' | 'unchanged'

/** Whoever changes a stored record, or the only one of its kind, can only put it right. */
export const asksToCorrect = async (thing: Pick<Thing<object>, 'called' | 'name'>, next?: string): Promise<Outcome> =>
  (await askAbout(thing, next, ['是', '否'], '是否更正本单？')) === '是' ? 'corrected' : 'unchanged'

/** Asks whether another record begins, while this one is kept or emptied, or whether this one is put right, as is usual for a slip. */
export async function asksForAnother(
  thing: Pick<Thing<object>, 'called' | 'name'>,
  { next, isKept, isSlip }: { next?: string; isKept: boolean; isSlip: boolean },
): Promise<Outcome> {
  const another = isKept ? '另建一单' : '清空重填'
  const question = next && !isKept ? '已有的照片和填写内容是否清空？' : undefined
  const meant = await askAbout(thing, next, isSlip ? ['更正本单', another] : [another, '更正本单'], question)
  return meant === another ? 'begun' : meant ? 'corrected' : 'unchanged'
}

/** Whether a record belongs to its thing: from then on, whoever names another one is asked. */
export const isBound = <Held extends object>({ draft, name, work, told }: Thing<Held>): boolean =>
  !!draft.next && !!name() && (draft.isHeld() || draft.next.isBegun(work, told?.()))

/**
 * Asks whoever names another thing, once something belongs to the first one: another one begins with an empty record, and a
 * correction keeps all that is there. One that was sent in vain goes on waiting when another one begins here.
 */
export async function beginOrCorrect<Held extends object>(thing: Thing<Held>, next?: string): Promise<Outcome> {
  const { draft, name, stays } = thing
  const isKept = draft.isHeld()
  if (name() && (!draft.next || (draft.isOnly && isKept))) return asksToCorrect(thing, next)
  if (!isBound(thing)) return 'begun'
  const outcome = await asksForAnother(thing, { next, isKept, isSlip: !next })
  return outcome !== 'begun' || (await draft.next?.begin(stays?.())) ? outcome : 'unchanged'
}
