import { storage } from '#platform'
import { readJson } from '#requests'
import type { DraftStore } from './useDraft'

/** A draft that is one entry of an object under the key, beside those of other users or records. */
export function entryOf(key: string, name: string): DraftStore {
  const entries = (): Record<string, unknown> => ({ ...readJson<object>(storage.get(key)) })
  const put = (entry: unknown) => storage.set(key, JSON.stringify({ ...entries(), [name]: entry }))
  return {
    read: () => JSON.stringify(entries()[name]),
    write: draft => put(JSON.parse(draft)),
    clear: () => put(undefined),
  }
}
