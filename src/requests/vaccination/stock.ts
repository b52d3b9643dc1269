import type { Envelope } from '../core/envelope'
import { type Built, change, get, identity, type RequestOptions, type Signature } from '../core/operation'

type Names<Args extends unknown[]> = { [Place in keyof Args]-?: string }

const stockBy =
  (row: typeof get) =>
  <F extends Signature>(action: string, names: Names<Parameters<F>>, options?: RequestOptions): Built<F> =>
    row<F>(
      `AppYm/${action}`,
      (...args) => ({ ...identity(), ...Object.fromEntries(names.map((name, place) => [name, args[place]])) }),
      options,
    )

/** Most actions of the stock: who asks, then the arguments under these names. */
export const stock = stockBy(get)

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
