import type { Places } from '#blocks/form'
import { storage } from '#platform'
import { getState, ownEntry, readJson, tzapp } from '#requests'
import type { EntryRecord } from './record'

const KEY = '$tuzai_dataJinChang'

/** The unsent entries of a user at his plant. */
export function placesOfEntries(): Places {
  const { userid } = getState()
  const at: Places['at'] = key => ownEntry(KEY, `${userid}_${key && `${key}_`}`, tzapp.plant())
  const keys = (): string[] => {
    const names = Object.keys(readJson<object>(storage.get(KEY)) ?? {}).flatMap(name => name.split('@')[0] ?? [])
    const own = names.filter(name => name.startsWith(`${userid}_`)).map(name => name.slice(`${userid}_`.length, -1))
    return [...new Set(own)].filter(key => at(key).get())
  }
  const keyFor = (number: string): string => number || String(Date.now())

  // Entries that had to wait for another one were once kept within it.
  for (const key of keys()) {
    const { waiting = [], ...entry } = readJson<{ waiting?: Partial<EntryRecord>[] }>(at(key).get()) ?? {}
    for (const other of waiting) at(keyFor(other.quarantine_no?.trim() ?? '')).set(JSON.stringify(other))
    if (waiting.length) at(key).set(JSON.stringify(entry))
  }
  return { keys, at, keyFor }
}
