import type { Envelope } from '../core/envelope'
import { get } from '../core/operation'

export interface Page<Row> {
  data: Row[]
  PageCount: number
}

export const pages = <Row>(action: string) => get<Envelope<Page<Row>>>(`AppYm/${action}`)

export const byKeywords = (PageSize: number, PageIndex: number, keywords?: string) => ({
  PageSize,
  PageIndex,
  keywords,
})
