import { pick } from '#requests'

/** What stood in the fields that hang on a choice, by that choice. */
export type Kept = Map<string, object>

/**
 * Another choice has other fields: these are `empty` then, or hold what stood there when the record was at it before.
 * Whoever takes a choice back has lost nothing.
 */
export function turnTo<Fields extends object>(
  record: NoInfer<Fields>,
  kept: Kept,
  { from, to }: Record<'from' | 'to', string>,
  empty: Fields,
): void {
  kept.set(from, pick(record, ...(Object.keys(empty) as (keyof Fields & string)[])))
  Object.assign(record, empty, kept.get(to))
}
