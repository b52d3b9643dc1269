import type { app } from '#requests'

/** Rows of figures side by side: a name for each place, and in each series one value for it. */
export interface Plot {
  names: string[]
  /** A `colour` is for figures that are a state; others take the next one. */
  series: { name: string; values: number[]; colour?: string }[]
}

/** Lists of figures for the same names, each under the name of its series. */
export function plotOf(lists: Record<string, app.Figure[]>): Plot {
  const [first = []] = Object.values(lists)
  const series = Object.entries(lists).map(([name, figures]) => ({ name, values: figures.map(({ value }) => value) }))
  return { names: first.map(({ name }) => name), series }
}

/** What the rows of a table count, under the name of each row and of each figure. */
export const plotOfRows = <Row extends object>(
  rows: Row[],
  name: keyof Row,
  counted: Record<string, keyof Row>,
): Plot => ({
  names: rows.map(row => row[name] as string),
  series: Object.entries(counted).map(([name, field]) => ({ name, values: rows.map(row => row[field] as number) })),
})
