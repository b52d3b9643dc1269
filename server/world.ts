/** One independent county with everything that users have done to it. Every test plays in its own. */
export interface World {
  name: string
  faults: Fault[]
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
  /** Waits this many milliseconds first. */
  delay?: number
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

/** Answers by "METHOD path"; what comes back goes out as JSON, a Response as it is. */
export type Actions = Record<string, (asked: Asked) => unknown>

const worlds = new Map<string, World>()

export function worldOf(name: string): World {
  const known = worlds.get(name) ?? { name, faults: [], requests: [], state: new Map() }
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

/** A text of an upload, which sends an empty one as "0". */
export function textOf({ value }: Asked, name: string): string {
  const text = value(name)
  return text === '0' ? '' : text
}

/** Part of a list, as clients ask for it; page numbers begin with 1. */
export function pageOf<T>(rows: T[], page: string, size: string): T[] {
  const length = Number(size) || 20
  const first = ((Number(page) || 1) - 1) * length
  return rows.slice(first, first + length)
}

/** A date and time some days from today, as records write it. */
export function day(fromToday: number, time = '08:30'): string {
  const date = new Date()
  date.setDate(date.getDate() + fromToday)
  const two = (figure: number): string => String(figure).padStart(2, '0')
  return `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}${time && ` ${time}:00`}`
}

/** The present minute, in the same way. */
export const now = (): string => day(0, new Date().toTimeString().slice(0, 5))
