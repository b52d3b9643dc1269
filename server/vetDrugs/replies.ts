import { type Answer, type Asked, pageOf, type ReplyOf, type User, userOf } from '../core'

/** Answers with a figure that says what became of the question; `lost` is the one for strangers. */
export const answered =
  <Row = never>(lost: number, act: (asked: Asked, user: User) => Partial<ReplyOf<Row>>): Answer =>
  asked => {
    const user = userOf(asked)
    return user ? { message: '', ...act(asked, user) } : { result: lost, message: '登录状态失效，请重新登录！' }
  }

/** Rows that match and hold the keyword somewhere, a page of them at a time. */
export function pageWith<Row extends object>({ value }: Asked, rows: Row[], matches: (row: Row) => boolean) {
  const found = rows.filter(row => matches(row) && Object.values(row).join(' ').includes(value('keyword')))
  return { result: found.length, resultTable: [pageOf(found, value('PageIndex'), value('PageSize'))] }
}
