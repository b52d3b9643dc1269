import type { Envelope } from '../core/envelope'
import { type Built, by, change, get, quickGet, type Signature } from '../core/operation'

type Names<Args extends unknown[]> = { [Place in keyof Args]-?: string }

const stockBy =
  (row: typeof quickGet) =>
  <F extends Signature>(action: string, names: Names<Parameters<F>>): Built<F> =>
    row<F>(`AppYm/${action}`, by(...names))

/** Most actions of the stock: who asks, then the arguments under these names. */
export const stock = stockBy(get)
export const quickStock = stockBy(quickGet)

/** Those that change it. */
export const stockChange = stockBy(change)

export interface Page<Row> {
  data: Row[]
  PageCount: number
}

/** One page of a list, narrowed down by texts. */
export const pages = <Row, Filters extends (string | undefined)[]>(action: string, filters: Names<Filters>) =>
  stock<(PageSize: number, PageIndex: number, ...filters: Filters) => Envelope<Page<Row>>>(action, [
    'PageSize',
    'PageIndex',
    ...filters,
  ])
