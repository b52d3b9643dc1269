import { type Asked, pageCount, pageOf } from '../core'

/** A page of a registry, and how many there are. */
export const paged = <Row>({ value }: Asked, rows: Row[]): { list: Row[]; totalPage: number } => ({
  list: pageOf(rows, value('pageIndex'), value('pageSize')),
  totalPage: pageCount(rows, value('pageSize')),
})
