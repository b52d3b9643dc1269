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
