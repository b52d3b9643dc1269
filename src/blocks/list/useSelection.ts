import { reactive, shallowReactive, watch } from 'vue'
import type { ListState } from './usePagedList'

interface SelectionRules<Row> {
  /** Otherwise the newest choice takes the place of the one before. */
  several: boolean
  /** Whether a row goes together with those chosen; the user has been told why it doesn't. */
  fits?: (row: Row, chosen: Row[]) => boolean
  /** Rows stay chosen while a search of this list shows others, and as long as they are in it. */
  lasting?: { list: ListState<Row>; keyOf: (row: Row) => string }
}

/** Rows of a list chosen for something that is done to all of them. Rows that were loaded again are new ones. */
export function useSelection<Row extends object>(rows: () => Row[], { several, fits, lasting }: SelectionRules<Row>) {
  const marked = shallowReactive(new Map<Row | string, Row>())
  const markOf = (row: Row): Row | string => lasting?.keyOf(row) ?? row
  /** In the same order, whichever was tapped first. */
  const chosen = (): Row[] =>
    lasting ? [...marked.keys()].sort().flatMap(key => marked.get(key) ?? []) : rows().filter(row => marked.has(row))

  // Of those that aren't shown any more only the list's end, or a row that stood behind them, says that they are gone.
  watch(
    () => lasting && [lasting.list.former, lasting.list.pages],
    () => {
      const former = lasting?.list.former ?? []
      const now = new Map(rows().map(row => [markOf(row), row]))
      const lastLeft = lasting?.list.finished ? former.length : former.findLastIndex(row => now.has(markOf(row)))
      for (const mark of marked.keys()) {
        const row = now.get(mark)
        const place = former.findIndex(row => markOf(row) === mark)
        if (row) marked.set(mark, row)
        else if (place >= 0 && place < lastLeft) marked.delete(mark)
      }
    },
  )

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
