/** Consecutive ear tags that share their first twelve digits; the last three go from `first` to `last`. */
export interface Run {
  block: string
  first: number
  last: number
}

const RUN = /^(\d{12})(\d{3})(?:-(\d{3}))?$/

const runOf = (text: string): Run | undefined => {
  const [, block = '', first, last = first] = RUN.exec(text) ?? []
  return block ? { block, first: Number(first), last: Number(last) } : undefined
}

/** Reads what `textOf` wrote. Parts that are no ear tags come back as they are, so that they don't get lost. */
export function transferErno(text: string): { runs: Run[]; unreadable: string[] } {
  // Records without ear tags may say so in a word or with a zero.
  const parts = text.length < 15 ? [] : text.split(';').filter(Boolean)
  return {
    runs: parts.flatMap(part => runOf(part) ?? []),
    unreadable: parts.filter(part => !runOf(part)),
  }
}

/** Puts runs in order and together, so that no ear tag is in two of them. A run that ends before it begins is nothing. */
export function smarthebing(runs: Run[]): Run[] {
  const merged: Run[] = []
  for (const run of runs.filter(({ first, last }) => first <= last).sort(inOrder)) {
    const before = merged.at(-1)
    if (before?.block === run.block && run.first <= before.last + 1) before.last = Math.max(before.last, run.last)
    else merged.push({ ...run })
  }
  return merged
}

const inOrder = (one: Run, other: Run): number => one.block.localeCompare(other.block) || one.first - other.first

export const countOf = (runs: Run[]): number => runs.reduce((sum, { first, last }) => sum + last - first + 1, 0)

export const threeDigits = (tail: number): string => String(tail).padStart(3, '0')

/** "151012300001001" or "151012300001001-020". */
export const textOf = ({ block, first, last }: Run): string =>
  block + threeDigits(first) + (last > first ? `-${threeDigits(last)}` : '')
