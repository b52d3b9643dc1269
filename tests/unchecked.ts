import type { Extras, Manner, Unchecked, View, ViewFunction } from '#platform'
import * as platform from '#platform'

/** Screens that a test makes up for itself stand at such addresses, and take any extras and any call. */
declare module '#platform' {
  interface Subjects {
    madeUp: Record<`pages/test_${string}` | `pages/some_${string}`, Unchecked>
  }
}

export type AnyFunctions = Record<string, ViewFunction>
type Open = (address: string, opening?: Manner & { id?: string; extras?: Extras }) => Promise<AnyView | undefined>
export type AnyView = { open: Open } & View<object, AnyFunctions>

// For tests that go through tables of addresses, or say on purpose what no screen may say.
export const openView = platform.openView as Open
export const findView = platform.findView as (id: string) => AnyView | undefined
export const call = platform.call as (id: string, name: string, ...values: unknown[]) => unknown
export const callIn = platform.callIn as (view: View | undefined, name: string, ...values: unknown[]) => unknown
