/*
 * Splits what the opener gives: the title names the frame, list_page picks the hosted list, filter
 * becomes a page address if there is one, and the remaining extras go to the list.
 */
import { hosting } from '#blocks/page'
import { type PageName, relay } from '#platform'
import type { ForList } from './ListContainer'

interface Hosting extends ForList {
  filter?: PageName
  data_town?: string | null
}

/** A list with a screen that filters it. */
export default hosting<Hosting>(({ title, list_page, filter, ...extras }) => ({
  title,
  ...relay(`pages/${list_page}`, { id: list_page, extras }),
  filter: filter && `pages/${filter}`,
}))
