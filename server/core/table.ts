/** A table that subjects fill side by side as they are loaded. Two entries of one name are an error. */
export function sharedTable<Value>(what: string) {
  const entries = new Map<string, Value>()
  const add = (more: Record<string, Value>): void => {
    for (const [name, value] of Object.entries(more)) {
      if (entries.has(name)) throw new Error(`The stand-in has two ${what} for ${name}`)
      entries.set(name, value)
    }
  }
  return { add, entries: entries as ReadonlyMap<string, Value> }
}
