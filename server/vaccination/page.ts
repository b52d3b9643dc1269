import type { app_fyym } from '#requests'
import { type Asked, pageCount, pageOf } from '../core'

/** The page that is asked for, and how many there are. The table of farms names both in its own way. */
export function pageFor<Row>({ value }: Asked, rows: Row[]): app_fyym.Page<Row> {
  const size = value('PageSize') || value('pageSize')
  return { data: pageOf(rows, value('PageIndex') || value('pageIndex'), size), PageCount: pageCount(rows, size) }
}
