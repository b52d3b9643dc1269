import type { Places } from '#blocks/form'
import { storage } from '#platform'
import { getState, ownEntry, readJson, tzapp } from '#requests'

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
  return {
    keys,
    at,
    keyFor: number => number || String(Date.now()),
    first: () => (at('').get() ? '' : keys().at(-1)),
  }
}
