import { identity } from '../operation'
import { page } from '../page'

/** A page of records, and how many there are. */
export interface Records<Row> {
  list: Row[]
  totalContent: number
}

export type RecordFilter = [
  app_menu: string,
  onedate: string,
  pagesize: number | undefined,
  pageindex: number | undefined,
  keywords: string,
]

/** All lists of records ask for this; the menu only where the action wants to know it. */
export const recordPage = (...[, onedate, pagesize, pageindex, keywords]: RecordFilter) => ({
  onedate,
  ...page({ pagesize, pageindex }, 10),
  ...identity(),
  keywords,
})
