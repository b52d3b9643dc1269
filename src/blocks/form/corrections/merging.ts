import { asText } from '#requests'
import { BELONGING } from './belonging'

type Fields = Record<string, unknown>

const isObject = (value: unknown): value is Fields => typeof value === 'object' && value !== null

export const isSame = (one: unknown, other: unknown): boolean => asText(one) === asText(other)

/** Whether each part of one has its part in the other. Pictures, ear tags and the like come and go. */
const areParallel = (one: unknown, other: unknown): boolean =>
  isObject(one) &&
  isObject(other) &&
  Array.isArray(one) === Array.isArray(other) &&
  (!Array.isArray(one) || (one.length === (other as unknown as unknown[]).length && one.every(isObject)))

type Side = 'own' | 'now'

/**
 * Whose choice decides on a field that follows from one. The outermost counts, and what was chosen where nothing had been is
 * no other choice yet.
 */
function chooserOf(name: string, [before, own, now]: [Fields, Fields, Fields], wins: Side): Side | undefined {
  for (const [choice, ...following] of BELONGING) {
    if (!following.includes(name)) continue
    const [was, is, isNow] = [before[choice], own[choice], now[choice]]
    const isOther = !isSame(is, isNow) && [was, is, isNow].filter(asText).length > 1
    const chooser = isSame(is, was) ? 'now' : isSame(isNow, was) ? 'own' : wins
    const found = chooserOf(choice, [before, own, now], wins) ?? (isOther ? chooser : undefined)
    if (found) return found
  }
  return undefined
}

/** A value of which the user has made his `own`, while others have made it what it is `now`. Who `wins` has the last word. */
export function merged(before: unknown, own: unknown, now: unknown, wins: Side = 'own'): unknown {
  if (isSame(now, before) || isSame(now, own)) return own
  if (isSame(own, before)) return now
  // Where one has taken out a picture and somebody else another one, as many are left.
  if (areParallel(own, now) && (!Array.isArray(own) || areParallel(own, before))) {
    const [former, mine, theirs] = [isObject(before) ? before : {}, own as Fields, now as Fields]
    const parts = Object.keys({ ...mine, ...theirs }).map(name => {
      const [was, is, isNow] = [former[name], mine[name], theirs[name]]
      const chooser = chooserOf(name, [former, mine, theirs], wins)
      if (!chooser) return [name, merged(was, is, isNow, wins)]
      // Whatever others have corrected is told, also where it doesn't count.
      return [name, chooser === 'own' && (wins === 'own' || isSame(isNow, was)) ? is : isNow]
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
