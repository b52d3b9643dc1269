import type { Extras, View, ViewFunction } from '../../platform'
import type { Ask } from '../../requests/ask'
import type { Session } from '../../requests/session'

/** A figure on an entry: a field of the counters, with the words around it. */
export interface Count {
  field: string
  unit?: string
  caption?: string
  shown?: (counts: Counts) => boolean
}

/** What the counters show, by field; an empty text shows nothing. */
export type Counts = Record<string, string>

export interface Entry {
  /** The privilege that shows it, which several entries may share; without one everybody sees it. */
  privilege?: string | ((session: Session) => string)
  shown?: (session: Session) => boolean
  label: string
  icon?: string
  counts: Count[]
  opens?: Opener
}

/** What a tap opens, decided when it happens; nothing when it does something else. */
export type Opener = (tapped: Tapped) => Target | undefined

export interface Tapped {
  label: string
  view: View
}

export interface Target {
  address: string
  id?: string
  extras?: Extras
  /** A view of this id that is open already comes back as it is. */
  reuse?: boolean
  /** Told to the opened screen once it stands. */
  header?: Extras
}

export interface Menu {
  /** For a menu that no container hosts. */
  title?: string
  /** The list of the user's privileges that counts here. */
  privileges?: 'side' | 'list'
  /** Figures of today, above everything else. */
  figures?: Entry[]
  tiles?: Entry[]
  lists?: Entry[][]
  /** What is read from the server when the entries are shown, and whenever they are refreshed. */
  load?: (menu: OpenMenu) => unknown
  /** What other views may run here, beside `pulldownRefresh`. */
  functions?: (menu: OpenMenu) => Record<string, ViewFunction>
  /** Reminds a user who pulls the menu down that the client may not know where it is. */
  needsPosition?: boolean
}

/** A menu while it is on the screen, for what it loads. */
export interface OpenMenu {
  view: View
  ask: Ask
  counts: Counts
  /** The last question for each set of figures: only its answer is shown. */
  newest: Map<string, symbol>
  /** Shows what the user may see now, and loads again. */
  show: () => void
  pulldownRefresh: () => Promise<void>
}

export const entry = (privilege: Entry['privilege'], label: string, opens: Opener, ...counts: Count[]): Entry => ({
  privilege,
  label,
  opens,
  counts,
})

/** An entry of the grid, which has a picture. */
export const tile = (
  privilege: Entry['privilege'],
  label: string,
  icon: string,
  opens: Opener,
  ...counts: Count[]
): Entry => ({ ...entry(privilege, label, opens, ...counts), icon })

export const count = (field: string, unit?: string, caption?: string): Count => ({ field, unit, caption })
