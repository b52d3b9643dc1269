import { app, app_fyym, ask, ownText, type PickerEntry, readJson, unnoticed } from '#requests'
import { keptGrid } from '../immunisation/grid'

/** Those of the vaccinator's own area. */
const stored = () => ownText('$fy_villages')

export const keptVillages = (): PickerEntry[] => readJson(stored().get()) ?? []

/** Fetches what the offline form needs while there is a network, which is before anybody opens it. */
export async function provideForOffline(): Promise<void> {
  const [grid, villages] = await Promise.all([
    ask(app_fyym.GetAllYm, [], unnoticed),
    ask(app.GetTownAllList, [], unnoticed),
  ])
  if (grid?.anmtype.length) keptGrid.set(grid.anmtype)
  if (villages) stored().note(JSON.stringify(villages))
}
