/**
 * What the type of a row promises of its reply, as far as a screen would trip over it: a text, a list of something, or a
 * record, whose fields end in "?" where they may be missing. The build writes it from the type; nobody does by hand.
 */
export type Shape = typeof ANY | typeof TEXT | typeof SAME | [Shape] | Fields
type Fields = { [field: string]: Shape }

export const ANY = 0
export const TEXT = 1
/** The record in which it stands, as with the children of a tree. */
export const SAME = 2

const isBlank = (value: unknown): boolean => value === null || value === undefined || value === ''
const isRecord = (value: unknown): value is Record<string, unknown> =>
  !!value && typeof value === 'object' && !Array.isArray(value)

/**
 * A reply as its type promises it: a missing list, record or text is an empty one, and rows that are null are gone. It
 * doesn't fit when something else stood in place of a list or a record; that is then taken for missing too.
 */
export function conform(reply: unknown, shape: Shape): { reply: unknown; fits: boolean } {
  let fits = true

  function read(value: unknown, shape: Shape, around: Fields): unknown {
    if (shape === ANY) return value
    if (shape === TEXT) return typeof value === 'number' ? String(value) : (value ?? '')
    if (shape === SAME) return read(value, around, around)
    if (Array.isArray(shape)) {
      if (Array.isArray(value)) return rowsOf(value, shape[0], around)
      fits &&= isBlank(value)
      return []
    }
    if (isRecord(value)) return fieldsOf(value, shape)
    fits &&= isBlank(value)
    return fieldsOf({}, shape)
  }

  /** Texts and figures keep their places, which may mean something. */
  const rowsOf = (rows: unknown[], row: Shape, around: Fields): unknown[] =>
    rows.filter(value => row === ANY || row === TEXT || !isBlank(value)).map(value => read(value, row, around))

  function fieldsOf(record: Record<string, unknown>, fields: Fields): Record<string, unknown> {
    const made = { ...record }
    // A record without any field says that there is none: it can be read like the others, but stays without keys.
    const enumerable = Object.keys(record).length > 0
    for (const [key, shape] of Object.entries(fields)) {
      const name = key.replace('?', '')
      if (name !== key && isBlank(record[name])) delete made[name]
      else Object.defineProperty(made, name, { value: read(record[name], shape, fields), enumerable, ...CHANGEABLE })
    }
    return made
  }

  return { reply: read(reply, shape, {}), fits }
}

const CHANGEABLE = { writable: true, configurable: true }
