import type { PickerEntry } from '../core/entries'
import { quickGet } from '../core/onSiteOperation'
import { area } from '../core/operation'

/** Above all provinces. */
const ROOT = '10000000-0000-0000-0000-000000000000'

export const GetTownAllFilter = quickGet('TZBase/GetTownAllFilter').by(area)

/** Three levels below the working area. */
export const GetAreaTreeComboToZN = quickGet<PickerEntry[]>('system/GetAreaTreeComboToZN').by(area)

/** The whole country. */
export const GetAreaTreeCombo_self = quickGet<PickerEntry[]>('system/GetAreaTreeCombo_self').by(() => ({
  needall: 1,
  notznq: 1,
  area_id: ROOT,
}))

export const GetQGAreaTree = quickGet('TZBase/GetQGAreaTree').by()
