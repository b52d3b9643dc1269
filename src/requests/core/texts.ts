/** What a value is on the wire and in storage: nothing is an empty text, never the word for it. */
export function asText(value: unknown): string {
  if (value === null || value === undefined) return ''
  return typeof value === 'object' ? JSON.stringify(value) : String(value)
}

/** Whether two ids are one: servers write them as numbers or as texts. */
export const isSameId = (one: unknown, other: unknown): boolean => asText(one) === asText(other)

/** A stored field as text: the server may have kept the zero that an upload sends for an empty text. */
export const withoutZero = (value: unknown): string => asText(value).replace(/^0$/, '')

/** Such fields of a stored record, under their own names. */
export const storedTexts = <Name extends string>(stored: { [Field in Name]?: unknown }, ...names: Name[]) =>
  Object.fromEntries(names.map(name => [name, withoutZero(stored[name])])) as Record<Name, string>

/** What a text says as JSON; nothing where there is none, or it can't be read. */
export function readJson<Said = unknown>(text: string | null | undefined): Said | undefined {
  try {
    return JSON.parse(text ?? '') ?? undefined
  } catch {
    return undefined
  }
}
