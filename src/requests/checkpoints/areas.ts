import type { PickerEntry } from '../core/entries'
import { quickGet } from '../core/onSiteOperation'
import { area } from '../core/operation'
import { getState } from '../core/session'

/** The towns of the working area, each with its villages. */
export const GetTownAllFilter = quickGet<PickerEntry[]>('TZBase/GetTownAllFilter').by(area)

/** Towns, villages and groups of the user's own area. */
export const GetTownAllList = quickGet('Base/GetTownAllList').by(() => ({ area_id: getState().area_id, user_town: '' }))

export const GetProviceComboToZN = quickGet<PickerEntry[]>('system/GetProviceComboToZN').with()
