import type { VNodeChild } from 'vue'
import type { Column } from './Table'

/** What stands under each heading: a field of the row, or what is made of it. */
export type Headings<Row> = Record<string, keyof Row | Column<Row>['of']>

/** Columns by their headings. */
export const columns = <Row>(headings: NoInfer<Headings<Row>>): Column<Row>[] =>
  Object.entries(headings).map(([label, field]) => ({
    label,
    of: typeof field === 'function' ? field : row => row[field] as VNodeChild,
  }))
