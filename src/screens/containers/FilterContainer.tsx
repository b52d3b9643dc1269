import { hosting } from '#blocks/page'
import type { Extras } from '#platform'

/** A list with a screen that filters it. */
export default hosting<{ title: string; list_page: string; filter?: string } & Extras>(
  ({ title, list_page, filter, ...extras }) => ({
    title,
    address: `pages/${list_page}`,
    id: list_page,
    extras,
    filter: filter && `pages/${filter}`,
  }),
)
