import { type Asked, pageOf } from '../core'

/** A page of a registry, and how many there are. */
export const paged = <Row>({ value }: Asked, rows: Row[]): { list: Row[]; totalPage: number } => ({
  list: pageOf(rows, value('pageIndex'), value('pageSize')),
  totalPage: Math.ceil(rows.length / (Number(value('pageSize')) || 20)),
})
