import { asText } from '#requests'

type Fields = Record<string, unknown>

const isObject = (value: unknown): value is Fields => typeof value === 'object' && value !== null

export const isSame = (one: unknown, other: unknown): boolean => asText(one) === asText(other)

/** Whether each part of one has its part in the other. Pictures, ear tags and the like come and go. */
const areParallel = (one: unknown, other: unknown): boolean =>
  isObject(one) &&
  isObject(other) &&
  Array.isArray(one) === Array.isArray(other) &&
  (!Array.isArray(one) || (one.length === (other as unknown as unknown[]).length && one.every(isObject)))

/**
 * A value of which the user has made his `own`, while others have made it what it is `now`. Each of the `choices` names a
 * field and then those that follow from it. What both have changed is as the one has it who `wins`.
 */
export function merged(
  before: unknown,
  own: unknown,
  now: unknown,
  choices: string[][] = [],
  wins: 'own' | 'now' = 'own',
): unknown {
  if (isSame(now, before) || isSame(now, own)) return own
  if (isSame(own, before)) return now
  // Where one has taken out a picture and somebody else another one, as many are left.
  if (areParallel(own, now) && (!Array.isArray(own) || areParallel(own, before))) {
    const [former, mine, theirs] = [isObject(before) ? before : {}, own as Fields, now as Fields]
    const isChosenIn = (one: Fields) => (choice?: string) => !!choice && !isSame(one[choice], former[choice])
    const parts = Object.keys({ ...mine, ...theirs }).map(name => {
      // What follows from a choice is never put together from that of two people.
      const reasons = choices.filter(([, ...following]) => following.includes(name)).map(([choice]) => choice)
      const [was, is, isNow] = [former[name], mine[name], theirs[name]]
      const isTheirs = reasons.some(isChosenIn(theirs))
      if (reasons.some(isChosenIn(mine)))
        return [name, wins === 'own' || (isSame(isNow, was) && !isTheirs) ? is : isNow]
      return [name, isTheirs ? isNow : merged(was, is, isNow, choices, wins)]
    })
    return Array.isArray(own) ? parts.map(([, part]) => part) : Object.fromEntries(parts)
  }
  if (Array.isArray(own) && Array.isArray(now)) {
    const isIn = (list: unknown, one: unknown) => Array.isArray(list) && list.some(other => isSame(one, other))
    const kept = now.filter(one => isIn(own, one) || !isIn(before, one))
    return [...kept, ...own.filter(one => !isIn(before, one) && !isIn(now, one))]
  }
  return wins === 'own' ? own : now
}

/** Writes what differs into the fields, which stay the same objects. */
export function put(fields: object, values: unknown): void {
  const [held, wanted] = [fields, values] as [Fields, Fields]
  for (const name of Object.keys({ ...held, ...wanted })) {
    if (isSame(held[name], wanted[name])) continue
    if (areParallel(held[name], wanted[name])) put(held[name] as object, wanted[name])
    else held[name] = wanted[name]
  }
}
