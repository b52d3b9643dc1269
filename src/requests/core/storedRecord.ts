import { storage } from '#platform'
import { readJson } from './texts'

/** A record kept as JSON under one storage key. Each change is one step, so patches of different keys both stay. */
export function storedRecord<T extends object>(key: string) {
  let parsed: { text: string | null; record: T } | undefined
  const get = (): T => {
    const text = storage.get(key)
    if (parsed?.text !== text) parsed = { text, record: parseRecord<T>(text) }
    return { ...(parsed as { record: T }).record }
  }
  const set = (record?: T | null): void => storage.set(key, JSON.stringify(record ?? {}))
  return {
    get,
    set,
    update: <K extends keyof T>(field: K, value: T[K]): void => set({ ...get(), [field]: value }),
  }
}

/** A stored text that can't be read counts as nothing stored; the text itself stays until something replaces it. */
function parseRecord<T extends object>(text: string | null): T {
  const record = readJson(text)
  return (typeof record === 'object' ? record : {}) as T
}
