import type { PickerEntry } from '../core/entries'
import { get } from '../core/onSiteOperation'
import { identity, userAndArea } from '../core/operation'
import { getState } from '../core/session'

/** The towns of the working area, each with its villages. */
export const GetTownAllFilter = get<() => PickerEntry[]>('TZBase/GetTownAllFilter', userAndArea, { seconds: 10 })

/** Towns, villages and groups of the user's own area. */
export const GetTownAllList = get<() => unknown>(
  'Base/GetTownAllList',
  () => ({ ...identity(), area_id: getState().area_id, user_town: '' }),
  { seconds: 10 },
)

export const GetProviceComboToZN = get<() => PickerEntry[]>('system/GetProviceComboToZN', () => ({}), { seconds: 10 })
