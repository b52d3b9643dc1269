import { forget, photoListsIn } from '#blocks/photos'
import { confirm, yesOrNo } from '#platform'

/** The farm, lorry, batch or certificate that a record is about, in a form that can't put it aside. */
export interface Thing<Held extends object> {
  record: Held
  /** What the user calls it, as "养殖户", and which one it is. */
  called: string
  name: () => string
  /** What belongs to it, as it is before anything has been entered. */
  anew: () => Partial<Held>
  /** By what of that it shows that something has been entered for this one, if not by all. */
  work?: readonly (keyof Held)[]
  /** Whoever changes a stored record can only correct it. */
  isStored?: boolean
}

const namesIn = <Held extends object>(fresh: Partial<Held>) => Object.keys(fresh) as (keyof Held)[]

export function isBegun<Held extends object>({ record, anew, work }: Thing<Held>): boolean {
  const fresh = anew()
  return (work ?? namesIn(fresh)).some(name => JSON.stringify(record[name]) !== JSON.stringify(fresh[name]))
}

/** What a record is about, and what is wanted now; "" is nothing. */
export const changeOf = ({ called, name }: Pick<Thing<object>, 'called' | 'name'>, next?: string): string =>
  `本单的${called}是${name()}${next === undefined ? '' : `，现在${next ? `是${next}` : '没有'}`}。`

/** What became of the record: it has begun anew for another thing, was put right, or stays as it was. */
type Outcome = 'begun' | 'corrected' | 'unchanged'

/**
 * Asks whoever names another thing, once something belongs to the first one: another one begins with an empty record, and a
 * correction keeps all that is there. A mere tap on the name, without a `next` one, is mostly a correction.
 */
export async function beginOrCorrect<Held extends object>(thing: Thing<Held>, next?: string): Promise<Outcome> {
  const { record, name, anew, isStored } = thing
  if (!name() || !(isStored || isBegun(thing))) return 'begun'
  const text = changeOf(thing, next)
  if (isStored) return (await confirm(`${text}是否更正本单？`)) ? 'corrected' : 'unchanged'
  const [question, yes, no] = next
    ? (['已有的照片和填写内容是否清空？', '清空重填', '更正本单'] as const)
    : (['是否更正本单？', '更正本单', '清空重填'] as const)
  const answer = await yesOrNo(text + question, { yes, no })
  if (answer === undefined) return 'unchanged'
  if ((answer ? yes : no) === '更正本单') return 'corrected'
  const fresh = anew()
  void forget(namesIn(fresh).flatMap(one => photoListsIn(record[one]).flat()))
  Object.assign(record, fresh)
  return 'begun'
}
