import { asDay, DateAdd } from '#blocks/dates'
import { storage } from '#platform'
import { readJson } from '#requests'

/** Where the inspections of a phone's users wait, each under its user and declaration. */
export const INSPECTIONS = '$lljyform/'

/** An inspection that was sent may be withdrawn or sent back for so many days; then nobody needs its draft any more. */
const DAYS = 60

export function dropSentInspections(): void {
  const earliest = asDay(DateAdd('d', -DAYS, new Date()))
  for (const key of storage.keys(INSPECTIONS)) {
    const sentOn = readJson<{ sentOn?: string }>(storage.get(key))?.sentOn
    if (sentOn && sentOn < earliest) storage.set(key, '')
  }
}
