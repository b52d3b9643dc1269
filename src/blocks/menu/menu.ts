import type { Address, NoFunctions, View, Way } from '#platform'
import type { Ask, Session } from '#requests'

/** A figure on an entry: a field of the counters, with the words around it. */
export interface Count {
  field: string
  unit?: string
  caption?: string
  /** Says something in words, and nothing until the server has answered. */
  words?: boolean
  /** The figure and its unit where the server's own won't do, such as tonnes in place of many kilograms. */
  reads?: (counts: Counts) => [value: string | undefined, unit?: string]
  shown?: (counts: Counts) => boolean
  /** Where what is counted gets done. While that has no screen, the figure calls nobody. */
  doneIn?: Address
  /** Says how many there are, and not what waits. */
  isTotal?: boolean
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
  /** Without it the entry only tells its figures. */
  opens?: Opener
}

/** Where a tap leads, or else what it does. It only tells: the menu also asks when it draws, to dim what leads nowhere. */
export type Opener = (tapped: Tapped) => Target | Closed | (() => unknown)

/** Nothing opens, whatever screens there are. The entry is dimmed, and a tap says why. */
export interface Closed {
  closed: string
}

export interface Tapped {
  label: string
  view: View
}

export interface Target extends Way {
  /** Done at the tap, before the screen opens. */
  before?: () => void
  /** Told to the opened screen once it stands. */
  header?: Header
}

/** What a screen hears of the entry that opened it. */
export interface Header {
  title?: string | null
  data_title?: string | null
  data_cat?: string | null
  data_risk?: string | null
  town?: string
}

declare module '#platform' {
  interface Answers {
    updateHeader(header: Header): unknown
  }
}

export interface Menu<F = NoFunctions> {
  /** For a menu that no container hosts. */
  title?: string | ((extras: { title?: string | null }) => string)
  /** The list of the user's privileges that counts here. */
  privileges?: 'side' | 'list'
  /** Figures that stand above everything else, such as the stock of a farm. */
  lead?: Entry[]
  tiles?: Entry[]
  /** Figures of today, between the grid and the lists. */
  figures?: Entry[]
  lists?: Entry[][]
  /** What is done once, when the menu opens. */
  start?: (menu: OpenMenu) => void
  /** What is read from the server when the entries are shown, and whenever they are refreshed. */
  load?: (menu: OpenMenu) => void
  /** Asks for the figures. They come anew whenever the menu is shown again after something was written. */
  count?: (menu: OpenMenu) => unknown
  /** What a refresh asks first, and whether all is then to be loaded; without it, for the server and the user. */
  renew?: (menu: OpenMenu) => Promise<boolean>
  /** What other views may run here, beside `pulldownRefresh`. */
  functions?: (menu: OpenMenu) => F
  /** Reminds a user who pulls the menu down that the client may not know where it is. */
  needsPosition?: boolean
  /** Without a network it says so itself, and only the figures behind these privileges can be opened. */
  opensOffline?: string[]
}

/** A menu while it is on the screen, for what it loads. */
export interface OpenMenu {
  view: View
  ask: Ask
  counts: Counts
  /** The last question for each set of figures: only its answer is shown. */
  newest: Map<string, symbol>
  /** Shows what the user may see now; false when nobody is logged in. */
  showEntries: () => boolean
  /** The same, and loads again. */
  show: () => void
  pulldownRefresh: () => Promise<void>
  /** Brings the figures up to date. */
  recount: () => Promise<void>
}

export const entry = (
  privilege: Entry['privilege'],
  label: string,
  opens: Entry['opens'],
  ...counts: Count[]
): Entry => ({ privilege, label, opens, counts })

/** An entry of the grid, which has a picture. */
export const tile = (
  privilege: Entry['privilege'],
  label: string,
  icon: string,
  opens: Entry['opens'],
  ...counts: Count[]
): Entry => ({ ...entry(privilege, label, opens, ...counts), icon })

export const count = (field: string, unit?: string, caption?: string): Count => ({ field, unit, caption })

/** Work that waits, and the screen where it gets done. */
export const awaiting = (doneIn: Address, figure: Count): Count => ({ ...figure, doneIn })

/** How many there are, which calls nobody. */
export const total = (field: string, unit?: string): Count => ({ ...count(field, unit), isTotal: true })

/** A text of the server, such as when something was last done. */
export const words = (field: string, caption?: string): Count => ({ field, caption, words: true })
