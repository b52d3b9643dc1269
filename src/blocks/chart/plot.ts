/** Rows of figures side by side: a name for each place, and in each series one value for it. */
export interface Plot {
  names: string[]
  series: Series[]
}

export interface Series {
  name: string
  values: number[]
  /** For figures that are a state; others take the next colour. */
  colour?: string
}

interface Figure {
  name: string
  value: number
}

/** Lists of figures for the same names, each under the name of its series. */
export function plotOf(lists: Record<string, Figure[]>): Plot {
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
