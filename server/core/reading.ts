import type { Asked } from './world'

/** A text of an upload, which sends an empty one as "0". */
export function textOf({ value }: Asked, name: string): string {
  const text = value(name)
  return text === '0' ? '' : text
}

const lengthOf = (size: string): number => Number(size) || 20

/** Part of a list, as clients ask for it; page numbers begin with 1. */
export function pageOf<T>(rows: T[], page: string, size: string): T[] {
  const length = lengthOf(size)
  const first = ((Number(page) || 1) - 1) * length
  return rows.slice(first, first + length)
}

export const pageCount = (rows: unknown[], size: string): number => Math.ceil(rows.length / lengthOf(size))

/** An invented figure that is the same whenever the same is asked. */
export function invented({ values }: Asked, upTo: number, ...what: (string | number)[]): number {
  const question = values.filter(([name]) => !['userid', 'token', 'PageSize', 'PageIndex'].includes(name))
  let mix = 7
  for (const character of question.join() + what.join()) mix = Math.imul(mix ^ character.charCodeAt(0), 16777619)
  return (Math.imul(mix, 0x9e3779b1) >>> 8) % (upTo + 1)
}
