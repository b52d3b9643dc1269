import { arrived } from '../client'

/** A record as it arrived: every value by its name, those of records within it too, and the names and sizes of its pictures. */
export type Sent = Record<string, string>

/** What came to a path last, without what differs from one time to the next. */
export async function sentTo(path: string): Promise<Sent | undefined> {
  const last = (await arrived(path)).at(-1)
  if (!last) return undefined
  const pictures = last.files.map(({ key, size }) => `${steady(key)} ${size}`).sort()
  return linesOf({ ...Object.fromEntries(last.values), pictures })
}

/** A record line by line, without what differs from one time to the next. */
export const linesOf = (record: unknown): Sent => Object.fromEntries(linesIn(record))

function linesIn(value: unknown, name = ''): [name: string, value: string][] {
  if (typeof value === 'string' && /^[[{]/.test(value)) return linesIn(JSON.parse(value), name)
  if (typeof value !== 'object' || value === null) return [[name, steady(String(value ?? ''))]]
  return Object.entries(value).flatMap(([key, inner]) => linesIn(inner, name ? `${name}.${key}` : key))
}

/** Without times and random words. */
const steady = (text: string): string =>
  text
    .replace(/data:image.*/s, ({ length }) => `picture ${length}`)
    .replace(/\b[\da-f]{32}\b/gi, 'id')
    .replace(/\b[1-9a-f][\da-f]{7}(-[\da-f]{4}){3}-[\da-f]{12}\b/gi, 'id')
    .replace(/\b1[789]\d{11}\b/, 'time')
    .replace(/(?<!\d)20\d{12}\w{0,6}/g, 'time')
    .replace(/20\d\d-\d\d-\d\d \d\d:\d\d(:\d\d)?/g, 'time')

/** What arrived otherwise than in a calm run, a line for each value; none when it is the same record. */
export function differences(calm: Sent = {}, sent?: Sent): string[] {
  if (!sent) return ['nothing arrived']
  return [...new Set([...Object.keys(calm), ...Object.keys(sent)])]
    .filter(name => calm[name] !== sent[name])
    .map(name => `${name}: ${calm[name]} → ${sent[name]}`)
}
