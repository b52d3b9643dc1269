import { reactive, shallowReactive } from 'vue'

interface SelectionRules<Row> {
  /** Otherwise the newest choice takes the place of the one before. */
  several: boolean
  /** Whether a row goes together with those chosen; the user has been told why it doesn't. */
  fits?: (row: Row, chosen: Row[]) => boolean
}

/** Rows of a list chosen for something that is done to all of them. Rows that were loaded again are new ones. */
export function useSelection<Row extends object>(rows: () => Row[], { several, fits }: SelectionRules<Row>) {
  const marked = shallowReactive(new Set<Row>())
  const chosen = (): Row[] => rows().filter(row => marked.has(row))

  return reactive({
    on: false,
    chosen,
    has: (row: Row) => marked.has(row),
    turn(on: boolean) {
      this.on = on
      marked.clear()
    },
    tap(row: Row) {
      if (!several) marked.clear()
      else if (marked.delete(row) || fits?.(row, chosen()) === false) return
      marked.add(row)
    },
  })
}
