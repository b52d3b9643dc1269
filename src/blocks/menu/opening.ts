import {
  type Address,
  callIn,
  type ExtrasOf,
  hasScreen,
  leadsOn,
  type OneOf,
  openLink,
  type PageIn,
  type PageName,
  relay,
  toast,
  type View,
  type Way,
} from '#platform'
import type { Closed, Entry, Header, Tapped, Target } from './menu'

type Opening = (tapped: Tapped) => Target
type Text = string | null

/** Pages are named relative to their folder, or from the one above it, and that name is also the id of their view. */
export type MenuPage = PageName | `../${Exclude<Address, `pages/${string}`>}`
type AddressOf<Name> = Name extends `../${infer Above}` ? Above : `pages/${Name & string}`

/** What menus tell a screen whether it asks for it or not. */
export type Usual = Partial<
  Record<
    | 'title'
    | 'list_page'
    | 'data_title'
    | 'data_id'
    | 'data_cat'
    | 'type'
    | 'state'
    | 'menuCode'
    | 'start'
    | 'source'
    | 'cp_type_id'
    | 'czid',
    Text
  >
>

type Told<Name> = Usual & ExtrasOf<AddressOf<Name>>

/** What a list's container is told beside the usual; a `title` here takes the place of the entry's label. */
export type MoreForList = Partial<ExtrasOf<'pages/common-main'>>

/** Opens what stands behind an entry. */
export async function openEntry(view: View, { label, opens }: Entry): Promise<void> {
  const target = opens?.({ label, view })
  if (typeof target !== 'object') return void target?.()
  if ('closed' in target) return toast(target.closed)
  target.before?.()
  const opened = await openLink(target, view)
  const header = hasScreen(target.address) ? target.header : { title: label }
  if (header) callIn(opened, 'updateHeader', header)
}

/** Whether all that a tap would show is that there is no such screen. */
export function leadsNowhere(view: View, { label, opens }: Entry): boolean {
  const target = opens?.({ label, view })
  return typeof target === 'object' && ('closed' in target || !leadsOn(target))
}

/** Nothing is planned yet. */
export const unfinished: Closed = { closed: '正在开发中...' }

const page = (name: string, extras?: object, folder = 'pages/'): Target =>
  relay((folder + name).replace(/[^/]+\/\.\.\//, '') as Address, { id: name, extras })

/** Says to what a frame, a chooser or a menu leads. */
export const towards =
  (hosts: Way['hosts'], opening: Opening): Opening =>
  tapped => ({ ...opening(tapped), hosts })

// One opener for each way in which menus open their screens.

/** A list in the container that most lists stand in. */
export const common_main =
  (list_page: PageName, data_title: Text = null, more?: MoreForList): Opening =>
  ({ label }) => ({
    ...page('common-main', { title: label, list_page, data_title, data_id: null, ...more }),
    hosts: `pages/${list_page}`,
  })

/** A list with a second page that filters it. */
export const common_main_filter =
  (
    list_page: PageName,
    filter: PageName,
    data_title: Text = null,
    more?: Partial<ExtrasOf<'pages/common-main(filter)'>>,
  ): Opening =>
  ({ label }) => ({
    ...page('common-main(filter)', { title: label, list_page, data_title, filter, ...more }),
    hosts: `pages/${list_page}`,
  })

const once =
  (target: Target, data_title: Text, header?: Header): Opening =>
  ({ label }) => ({ ...target, reuse: true, header: { title: label, data_title, data_risk: null, ...header } })

/** A screen of its own, once; what it is to show it hears after it has opened. */
export const self_all = <Name extends string>(
  name: OneOf<MenuPage, Name>,
  data_title: Text = null,
  { extras, ...header }: Header & { extras?: Told<Name> } = {},
): Opening => once(page(name, extras), data_title, header)

/** The same for a screen of the slaughterhouse. */
export const self_tz = (name: PageIn<'tzpages/'>, data_title: Text = null, header?: Header): Opening =>
  once(page(name, undefined, 'tzpages/'), data_title, header)

/** A screen of its own, anew with every tap. */
export const self_all1 =
  (name: MenuPage, data_title: Text = null): Opening =>
  ({ label }) =>
    page(name, { title: label, data_title, cp_type_str: '5' })

export const h5 =
  <Name extends string>(name: OneOf<MenuPage, Name>, extras: Told<Name>): Opening =>
  () =>
    page(name, extras)

export const sy_h5 =
  (name: PageIn<'pages/sy/'>, data_title: Text = null): Opening =>
  () =>
    page(name, { data_title }, 'pages/sy/')

/** Stock of vet drugs. */
export const h5_sy =
  (name: PageIn<'pages/sy/'>, Power: string): Opening =>
  ({ label }) => ({ ...page(name, { title: label, Power }, 'pages/sy/'), reuse: true })

/** A vet-drug list that knows from which entry it was opened. */
export const common_main_screen =
  (list_page: PageIn<'pages/sy/'>, liId: string, type: string, data_title: Text = null): Opening =>
  ({ label }) => ({
    ...page('common_main(screen)', { title: label, list_page, data_title, liId, data_type: null, type }, 'pages/sy/'),
    hosts: `pages/sy/${list_page}`,
  })

/** A plain screen; one that is open already stays. */
export const screen =
  <Name extends string>(name: OneOf<MenuPage, Name>, extras?: Told<Name>): Opening =>
  () => ({ ...page(name, extras), reuse: true })
