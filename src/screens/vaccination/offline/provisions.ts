import { app, app_fyym, ask, getSettings, type PickerEntry, unnoticed, updateSettings } from '#requests'
import { keptGrid } from '../immunisation/grid'

export const keptVillages = (): PickerEntry[] => (getSettings().townfilterlistInfo ?? []) as PickerEntry[]

/** Fetches what the offline form needs while there is a network, which is before anybody opens it. */
export async function provideForOffline(): Promise<void> {
  const [grid, villages] = await Promise.all([
    ask(app_fyym.GetAllYm, [], unnoticed),
    ask(app.GetTownAllList, [], unnoticed),
  ])
  if (grid?.anmtype.length) keptGrid.set(grid.anmtype)
  if (villages) updateSettings('townfilterlistInfo', villages)
}
