import type { Opener } from '#blocks/menu'
import { type Address, link, type PageIn, relay, type Way } from '#platform'

/** A screen of its own, under the entry's label unless it has a longer title. */
export const direct =
  (address: Address, data_title: string, title?: string): Opener =>
  ({ label }) =>
    relay(address, { reuse: true, extras: { title: title ?? label, data_title } })

/** A list in the slaughterhouse's container. */
export const contained =
  (list_page: PageIn<'tzpages/'>, data_title: string, title?: string): Opener =>
  ({ label }) => ({
    ...link('tzpages/common-main', { extras: { title: title ?? label, list_page, data_title } }),
    hosts: `tzpages/${list_page}`,
  })

/** A frame that always shows the same list, or a menu. */
export const framed =
  (address: Address, hosts: Way['hosts'], data_title: string): Opener =>
  ({ label }) => ({ ...relay(address, { reuse: true, extras: { title: label, data_title } }), hosts })
