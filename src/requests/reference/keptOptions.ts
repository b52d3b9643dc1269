import { storage } from '#platform'
import type { Option } from '../core/entries'
import { businessServer } from '../core/operation'
import { getState } from '../core/session'
import { getSettings, setSettings } from '../core/settings'
import { asText } from '../core/texts'

const OWNER = '$Kestrav_optionsOf'

/** Whom the server answers with these lists. */
export function optionsOwner(): string {
  const { userid, farm_guid } = getState()
  return [businessServer(), userid, farm_guid].map(asText).join(' ')
}

/** An option list as it last came; none for another user, farm or server. */
export const keptOptions = (list: number): Option[] =>
  storage.get(OWNER) === optionsOwner() ? ((getSettings()[`Option${list}`] as Option[] | undefined) ?? []) : []

/** Keeps a list for whoever has asked for it; those of others go. */
export function keepOptions(list: number, options: Option[], owner: string): void {
  if (owner !== optionsOwner()) return
  const settings = getSettings()
  if (storage.get(OWNER) !== owner) {
    for (const name of Object.keys(settings)) if (/^Option\d+$/.test(name)) delete settings[name as `Option${number}`]
  }
  setSettings({ ...settings, [`Option${list}`]: options })
  storage.set(OWNER, owner)
}
