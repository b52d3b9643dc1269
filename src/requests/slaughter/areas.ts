import type { PickerEntry } from '../core/entries'
import { get } from '../core/onSiteOperation'
import { identity, userAndArea } from '../core/operation'

/** Above all provinces. */
const ROOT = '10000000-0000-0000-0000-000000000000'

export const GetTownAllFilter = get<() => unknown>('TZBase/GetTownAllFilter', userAndArea, { seconds: 10 })

/** Three levels below the working area. */
export const GetAreaTreeComboToZN = get<() => PickerEntry[]>('system/GetAreaTreeComboToZN', userAndArea, {
  seconds: 10,
})

/** The whole country. */
export const GetAreaTreeCombo_self = get<() => PickerEntry[]>(
  'system/GetAreaTreeCombo_self',
  () => ({ ...identity(), needall: 1, notznq: 1, area_id: ROOT }),
  { seconds: 10 },
)

export const GetQGAreaTree = get<() => unknown>('TZBase/GetQGAreaTree', () => identity(), { seconds: 10 })
