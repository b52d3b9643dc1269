import type { Values } from './operation'

/** What a list is asked: where the caller leaves the page open, the first one with 20 rows. */
export function page(asked: Values, rows = 20): Values {
  const first: Values = { pagesize: rows, pageindex: 1 }
  const filled = Object.entries(asked).map(([name, value]) => [name, value || (first[name.toLowerCase()] ?? value)])
  return Object.fromEntries(filled)
}

/** The same for what a row asks, such as `paged(by('PageSize', 'PageIndex'))`. */
export const paged =
  (build: (...values: unknown[]) => Values, rows?: number) =>
  (...values: unknown[]): Values =>
    page(build(...values), rows)
