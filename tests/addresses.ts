import type { Address, Screen, ScreenAt, Subjects, ViewIds } from '#platform'

// The compiler checks the subjects' tables here, and its complaint names the address.

type None<_Wrong extends never> = true
type AddressIn<Subject> = Subject extends keyof Subjects ? keyof Subjects[Subject] : never

/** An address that has got a screen goes out of src/screens/plain/addresses.ts; none stands in two tables. */
export type ListedTwice = None<
  { [S in keyof Subjects]: AddressIn<S> & AddressIn<Exclude<keyof Subjects, S>> }[keyof Subjects]
>

/** A table spells out its addresses: one with computed keys would let every text pass as an address. */
export type NotSpeltOut = None<{ [S in keyof Subjects]: string extends AddressIn<S> ? S : never }[keyof Subjects]>

/** Behind each address stands what `defineScreen` makes; a function that makes screens returns `Screen<…>`. */
export type NoScreen = None<{ [A in Address]: ScreenAt<A> extends Screen<unknown, unknown> ? never : A }[Address]>

/** A further view id belongs to an address. */
export type NoAddress = None<Exclude<ViewIds[keyof ViewIds], Address>>
