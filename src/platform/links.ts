// What the compiler knows of the screens, so that a wrong address, extra, view id, function or argument doesn't compile.

/** The table of addresses of each subject, filled in `src/screens/index.ts`. */
// biome-ignore lint/suspicious/noEmptyInterface: the screens stand above this layer
export interface Subjects {}

/** Ids beside the usual ones under which a screen is opened, each with its address; added in the subject's `index.ts`. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the subjects
export interface ViewIds {}

/** What a view may tell whichever view opened or hosts it. Who tells something new adds it here, from its own file. */
export interface Answers {
  pulldownRefresh(): unknown
}

/**
 * The addresses of a subject, each with `() => import('./Screen')`. To say more of the loaders here would make the
 * compiler read every screen before it knows the addresses, which the screens need.
 */
export type Routes = Record<string, CallableFunction>

/** In a table of addresses: one of several screens that a file exports. */
export const named =
  <Module, Name extends keyof Module>(load: () => Promise<Module>, name: Name) =>
  async (): Promise<{ default: Module[Name] }> => ({ default: (await load())[name] })

/**
 * A screen with the extras that it takes and the functions that it offers. A function that makes screens returns this, and
 * types the callbacks that it is given `=> void`: otherwise two screens that open each other are "implicitly any".
 */
export interface Screen<X = NoExtras, F = NoFunctions> {
  readonly contract: { extras: X; functions: F }
}

declare const nothing: unique symbol
export interface NoExtras {
  readonly [nothing]?: never
}
export interface NoFunctions {
  readonly [nothing]?: never
}

export type Extras = Record<string, unknown>
// biome-ignore lint/suspicious/noExplicitAny: views are called by name, with the values that this name expects
export type ViewFunction = (...values: any[]) => unknown

/** Stands behind addresses of which nothing is known yet: they take any extras and any call. */
export type Unchecked = () => Promise<{ default: Screen<Extras, Record<string, ViewFunction>> }>

type Table = Subjects[keyof Subjects]
type KeyOf<T> = T extends unknown ? keyof T & string : never

export type Address = KeyOf<Table>

/**
 * For a parameter that must be one of many texts. As a bound (`A extends Address`) they would make the compiler read all
 * screens to check a link to one, among them the one that it is reading.
 */
export type OneOf<All, Given> = Given extends All ? Given : All

type LoaderAt<A, T = Table> = T extends unknown ? (A extends keyof T ? T[A] : never) : never
type Loaded<L> = L extends () => Promise<{ default: infer S }> ? S : undefined
/** The brackets keep the compiler from trying all addresses while it doesn't know this one yet. */
export type ScreenAt<A> = [LoaderAt<A>] extends [infer Loader] ? Loaded<Loader> : never

type ExtrasIn<S> = S extends Screen<infer X, unknown> ? X : never
type FunctionsIn<S> = S extends Screen<unknown, infer F> ? F : never
export type ExtrasOf<A> = ExtrasIn<ScreenAt<A>>
export type FunctionsOf<A> = FunctionsIn<ScreenAt<A>>

/** The addresses in a folder, without it: how containers and menus name their pages. */
export type PageIn<Folder extends string, A = Address> = A extends `${Folder}${infer Name}` ? Name : never
export type PageName = PageIn<'pages/'>

type LastPart<A> = A extends `${string}/${infer Rest}` ? LastPart<Rest> : A
type UsualId<A> = A | PageIn<'pages/', A> | LastPart<A>
type FurtherId<A> = { [Id in keyof ViewIds]: ViewIds[Id] extends A ? Id : never }[keyof ViewIds]
type AddressById = { [A in Address as UsualId<A>]: A } & ViewIds

/** The id of some open view, as it travels in extras. All that is known of such a view is that it may hear answers. */
export type HandedId = string & { readonly of: 'view.id' }

export type ViewId = (keyof AddressById & string) | HandedId

export type FunctionsAt<Id> = Id extends HandedId
  ? Answers
  : Id extends keyof AddressById
    ? FunctionsOf<AddressById[Id]>
    : never
export type NameIn<F> = KeyOf<F>
export type ValuesOf<F, Name> = F extends unknown
  ? Name extends keyof F
    ? NonNullable<F[Name]> extends (...values: infer Values) => unknown
      ? Values
      : never
    : never
  : never

export interface Manner {
  /** Shows an open view of this id again as it is, in place of putting another one over it. */
  reuse?: boolean
  /** Lies over its opener, which stays visible. */
  overlay?: boolean
}

export interface Opening<A> extends Manner {
  /** The id under which others find the view; by default the last part of its address. With "#…" nobody finds it. */
  id?: UsualId<A> | FurtherId<A> | `${LastPart<A> & string}#${string}`
  extras?: ExtrasOf<A>
}

/** An opening can be left out unless the screen needs extras. Of a wrong address, the address is the complaint. */
export type OpeningOf<A> = [ExtrasOf<A>] extends [never]
  ? [opening?: unknown]
  : Record<never, never> extends ExtrasOf<A>
    ? [opening?: Opening<A>]
    : [opening: Opening<A> & { extras: unknown }]

/** A screen and what it is told, as a value: for containers, tabs, menus and tables. With an id or extras, `link` makes it. */
export interface Link extends Manner {
  address: Address
  id?: string & { readonly madeBy: 'link()' }
  extras?: { readonly madeBy: 'link()' }
}

/** Where a tap leads. */
export interface Way extends Link {
  /** The page for which a frame or a chooser is opened, or all those to which a menu leads. */
  hosts?: Address | readonly Address[]
}

export const link = <A extends string>(address: OneOf<Address, A>, ...[opening]: OpeningOf<A>): Link =>
  relay(address, opening as never)

/** A link whose extras can't be checked: for a container or a menu that hands the same on to whichever page it is given. */
export const relay = (address: Address, opening?: Manner & { id?: string; extras?: object }): Link =>
  ({ ...opening, address }) as Link
