import type { app_fyym } from '#requests'
import { type Asked, pageCount, pageOf } from '../core'

/** The page that is asked for, and how many there are. */
export const pageFor = <Row>({ value }: Asked, rows: Row[]): app_fyym.Page<Row> => ({
  data: pageOf(rows, value('PageIndex'), value('PageSize')),
  PageCount: pageCount(rows, value('PageSize')),
})
