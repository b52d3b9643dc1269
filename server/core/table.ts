/** What two subjects have said differently. */
export const clashes: string[] = []

/**
 * A table that subjects fill side by side as they are loaded. Two different entries of one name are an error for
 * whoever asks for that name; the rest of the stand-in goes on working.
 */
export function sharedTable<Value>(what: string) {
  const entries = new Map<string, Value>()
  const clash = (name: string): string => `The stand-in has two ${what} for ${name}`
  const differ = (one: Value, other: Value): boolean =>
    typeof one === 'function' || JSON.stringify(one) !== JSON.stringify(other)
  function add(more: Record<string, Value>): void {
    for (const [name, value] of Object.entries(more)) {
      if (entries.has(name) && differ(value, entries.get(name) as Value)) clashes.push(clash(name))
      entries.set(name, value)
    }
  }
  function get(name: string): Value | undefined {
    if (clashes.includes(clash(name))) throw new Error(clash(name))
    return entries.get(name)
  }
  return { add, get, all: () => Object.fromEntries([...entries.keys()].map(name => [name, get(name) as Value])) }
}
