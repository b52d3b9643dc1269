import { asText } from '#requests'

/** Something that the user and somebody else have changed in different ways. His own stays. */
export type Clash = [own: string, others: string]

type Fields = Record<string, unknown>

const isObject = (value: unknown): value is Fields => typeof value === 'object' && value !== null

export const isSame = (one: unknown, other: unknown): boolean => asText(one) === asText(other)

/** Whether each part of one has its part in the other. Pictures, ear tags and the like come and go. */
const areParallel = (one: unknown, other: unknown): boolean =>
  isObject(one) &&
  isObject(other) &&
  Array.isArray(one) === Array.isArray(other) &&
  (!Array.isArray(one) || (one.length === (other as unknown as unknown[]).length && one.every(isObject)))

/** A value of which the user has made his `own`, while others have made it what it is `now`. */
export function merged(before: unknown, own: unknown, now: unknown, clashes: Clash[]): unknown {
  if (isSame(now, before) || isSame(now, own)) return own
  if (isSame(own, before)) return now
  if (areParallel(own, now)) {
    const former = isObject(before) ? before : {}
    const parts = Object.keys({ ...(own as Fields), ...(now as Fields) }).map(name => [
      name,
      merged(former[name], (own as Fields)[name], (now as Fields)[name], clashes),
    ])
    return Array.isArray(own) ? parts.map(([, part]) => part) : Object.fromEntries(parts)
  }
  if (Array.isArray(own) && Array.isArray(now)) {
    const isIn = (list: unknown, one: unknown) => Array.isArray(list) && list.some(other => isSame(one, other))
    const kept = now.filter(one => isIn(own, one) || !isIn(before, one))
    return [...kept, ...own.filter(one => !isIn(before, one) && !isIn(now, one))]
  }
  clashes.push([asText(own), asText(now)])
  return own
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
