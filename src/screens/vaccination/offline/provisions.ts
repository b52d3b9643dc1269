import { app, app_fyym, ask, getSettings, never, type PickerEntry, silently, updateSettings } from '#requests'
import { keptGrid } from '../immunisation/grid'

const quietly = { offline: silently, lost: never, refused: silently, failed: silently }

export const keptVillages = (): PickerEntry[] => (getSettings().townfilterlistInfo ?? []) as PickerEntry[]

/** Fetches what the offline form needs while there is a network, which is before anybody opens it. */
export async function provideForOffline(): Promise<void> {
  const [grid, villages] = await Promise.all([
    ask(app_fyym.GetAllYm, [], quietly),
    ask(app.GetTownAllList, [], quietly),
  ])
  if (grid?.anmtype.length) keptGrid.set(grid.anmtype)
  if (villages) updateSettings('townfilterlistInfo', villages)
}
