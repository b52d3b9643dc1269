import { forget, photoListsIn } from '#blocks/photos'
import { yesOrNo } from '#platform'
import type { Keeper } from './changes'

/** The farm, lorry, batch or certificate that a record is about, in a form that can't put it aside. */
export interface Thing<Held extends object> {
  /** What keeps the record. */
  draft: Keeper
  record: Held
  /** What the user calls it, as "养殖户", and which one it is. */
  called: string
  name: () => string
  /** What belongs to it, as it is before anything has been entered. */
  anew: () => Partial<Held>
  /** The fields of that which count as work on it; without them all do. */
  work?: readonly (keyof Held)[]
  /** Whoever changes a stored record can only correct it. */
  isStored?: boolean
}

const namesIn = <Held extends object>(fresh: Partial<Held>) => Object.keys(fresh) as (keyof Held)[]

export function isBegun<Held extends object>({ record, anew, work }: Thing<Held>): boolean {
  const fresh = anew()
  return (work ?? namesIn(fresh)).some(name => JSON.stringify(record[name]) !== JSON.stringify(fresh[name]))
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

/** What became of the record: it has begun anew for another thing, was put right, or stays as it was. */
type Outcome = 'begun' | 'corrected' | 'unchanged'

/**
 * Asks whoever names another thing, once something belongs to the first one: another one begins with an empty record, and a
 * correction keeps all that is there. A mere tap on the name, without a `next` one, is mostly a correction. One that
 * was sent in vain goes on waiting when another one begins here.
 */
export async function beginOrCorrect<Held extends object>(thing: Thing<Held>, next?: string): Promise<Outcome> {
  const { draft, record, name, anew, isStored } = thing
  const isHeld = !!draft.isHeld?.()
  if (!name() || !(isStored || isHeld || isBegun(thing))) return 'begun'
  if (isStored)
    return (await askAbout(thing, next, ['是', '否'], '是否更正本单？')) === '是' ? 'corrected' : 'unchanged'
  const another = isHeld ? '另建一单' : '清空重填'
  const meant = next
    ? await askAbout(thing, next, [another, '更正本单'], isHeld ? undefined : '已有的照片和填写内容是否清空？')
    : await askAbout(thing, next, ['更正本单', another])
  if (meant !== another) return meant ? 'corrected' : 'unchanged'
  const fresh = anew()
  if (!(await draft.letGo?.())) void forget(namesIn(fresh).flatMap(one => photoListsIn(record[one]).flat()))
  Object.assign(record, fresh)
  return 'begun'
}
