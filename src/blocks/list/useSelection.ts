import { reactive, shallowReactive } from 'vue'

interface SelectionRules<Row> {
  /** Otherwise the newest choice takes the place of the one before. */
  several: boolean
  /** Whether a row goes together with those chosen; the user has been told why it doesn't. */
  fits?: (row: Row, chosen: Row[]) => boolean
  /** By this, rows stay chosen while a search shows others. */
  keyOf?: (row: Row) => string
}

/** Rows of a list chosen for something that is done to all of them. Rows that were loaded again are new ones. */
export function useSelection<Row extends object>(rows: () => Row[], { several, fits, keyOf }: SelectionRules<Row>) {
  const marked = shallowReactive(new Map<Row | string, Row>())
  const markOf = (row: Row): Row | string => keyOf?.(row) ?? row
  /** In the same order, whichever was tapped first. */
  const chosen = (): Row[] =>
    keyOf ? [...marked.keys()].sort().flatMap(key => marked.get(key) ?? []) : rows().filter(row => marked.has(row))

  return reactive({
    on: false,
    chosen,
    has: (row: Row) => marked.has(markOf(row)),
    turn(on: boolean) {
      this.on = on
      marked.clear()
    },
    tap(row: Row) {
      if (!several) marked.clear()
      else if (marked.delete(markOf(row)) || fits?.(row, chosen()) === false) return
      marked.set(markOf(row), row)
    },
  })
}
