import type { app, app_qov, tzapp } from '#requests'

export type AnySwitches = app.ServerSwitches & Partial<app_qov.AreaSettings & tzapp.AreaSettings & tzapp.PlantSettings>

/** One independent county with everything that users have done to it. Every test plays in its own. */
export interface World {
  name: string
  faults: Fault[]
  /** Lets go what is held back at the moment. */
  held: (() => void)[]
  /** Switches that stand differently here than in other worlds. */
  switches: AnySwitches
  /** What arrived, in order, without passwords and tokens. */
  requests: Arrival[]
  state: Map<symbol, unknown>
}

/** What goes wrong with a path, and how often; without `times` always. */
export interface Fault {
  path: string
  times?: number
  /** Answers this HTTP status. */
  status?: number
  /** Answers this text as it is. */
  body?: string
  /** Waits this many milliseconds first; where the reply is cut, in the middle of it. */
  delay?: number
  /** Waits until the test lets it go. */
  held?: boolean
  /** Breaks the connection off while the request comes in, or in the middle of the reply. */
  cut?: 'request' | 'reply'
}

export interface Arrival {
  method: string
  path: string
  /** Query, form or multipart texts in the order in which they came. */
  values: [name: string, value: string][]
  files: { key: string; name: string; size: number }[]
}

export interface Asked extends Arrival {
  world: World
  /** The first value of this name, "" when none came. */
  value: (name: string) => string
  /** Address under which the client sees this world. */
  base: string
  contents: Map<string, File>
}

const worlds = new Map<string, World>()

export function worldOf(name: string): World {
  const known = worlds.get(name) ?? { name, faults: [], held: [], switches: {}, requests: [], state: new Map() }
  worlds.set(name, known)
  return known
}

/** What a subject keeps in each world, made at its first use. */
export function stateOf<T>(seed: (asked: Asked) => T): (asked: Asked) => T {
  const key = Symbol()
  return asked => {
    const { state } = asked.world
    if (!state.has(key)) state.set(key, seed(asked))
    return state.get(key) as T
  }
}
