import { hosting, pageAt } from '#blocks/page'
import { isWebAddress } from '#platform'

/** An article of the help, or what a bulletin refers to. */
export default hosting<{ title: string; list_page: string }>(({ title, list_page }) => ({
  title,
  address: pageAt(isWebAddress(list_page) ? list_page : `pages/${list_page}`),
}))
