import { callIn, type Extras, type View } from '#platform'
import type { Entry, Tapped, Target } from './menu'

type Opening = (tapped: Tapped) => Target
type Text = string | null

/** What the opened screen is told beside the usual; a `title` here takes the place of the entry's label. */
type More = Extras

/** Opens what stands behind an entry. */
export async function openEntry(view: View, { label, opens }: Entry): Promise<void> {
  const target = opens?.({ label, view })
  if (!target) return
  const { address, header, ...opening } = target
  const opened = await view.open(address, opening)
  if (header) callIn(opened, 'updateHeader', header)
}

/** Pages are named relative to their folder, or from the one above it, and that name is also the id of their view. */
const page = (name: string, folder = 'pages/'): Target => ({
  address: (folder + name).replace(/[^/]+\/\.\.\//, ''),
  id: name,
})

// One opener for each way in which menus open their screens.

/** A list in the container that most lists stand in. */
export const common_main =
  (list_page: string, data_title: Text = null, more?: More): Opening =>
  ({ label }) => ({
    ...page('common-main'),
    extras: { title: label, list_page, data_title, data_id: null, ...more },
  })

/** A list with a second page that filters it. */
export const common_main_filter =
  (list_page: string, filter: string, data_title: Text = null, more?: More): Opening =>
  ({ label }) => ({
    ...page('common-main(filter)'),
    extras: { title: label, list_page, data_title, filter, ...more },
  })

/** A screen of its own, once; what it is to show it hears after it has opened. */
export const self_all =
  (name: string, data_title: Text = null, { extras, ...more }: More & { extras?: Extras } = {}): Opening =>
  ({ label }) => ({
    ...page(name),
    extras,
    reuse: true,
    header: { title: label, data_title, data_risk: null, ...more },
  })

/** The same for a screen of the slaughterhouse. */
export const self_tz =
  (name: string, data_title: Text = null, more?: More): Opening =>
  tapped => ({ ...self_all(name, data_title, more)(tapped), ...page(name, 'tzpages/') })

/** A screen of its own, anew with every tap. */
export const self_all1 =
  (name: string, data_title: Text = null): Opening =>
  ({ label }) => ({ ...page(name), extras: { title: label, data_title, cp_type_str: '5' } })

export const h5 =
  (name: string, extras: Extras): Opening =>
  () => ({ ...page(name), extras })

export const sy_h5 =
  (name: string, data_title: Text = null): Opening =>
  () => ({ ...page(name, 'pages/sy/'), extras: { data_title } })

/** Stock of vet drugs. */
export const h5_sy =
  (name: string, Power: string): Opening =>
  ({ label }) => ({ ...page(name, 'pages/sy/'), extras: { title: label, Power }, reuse: true })

/** A vet-drug list that knows from which entry it was opened. */
export const common_main_screen =
  (list_page: string, liId: string, type: string, data_title: Text = null): Opening =>
  ({ label }) => ({
    ...page('common_main(screen)', 'pages/sy/'),
    extras: { title: label, list_page, data_title, liId, data_type: null, type },
  })

/** A plain screen; one that is open already stays. */
export const screen =
  (name: string, extras?: Extras): Opening =>
  () => ({ ...page(name), extras, reuse: true })
