import { Container } from '../../blocks/Container'
import { defineScreen, isWebAddress } from '../../platform'

/** An article of the help, or what a bulletin refers to. */
export default defineScreen<{ title: string; list_page: string }>(view => {
  const { title, list_page } = view.extras
  const address = isWebAddress(list_page) ? list_page : `pages/${list_page}`
  return () => <Container title={title} address={address} id={list_page} />
})
