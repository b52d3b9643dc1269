import type { PickerEntry } from '../core/entries'
import { by, get, textOnly } from '../core/operation'

const options = { seconds: 10, failure: textOnly }

// The same trees that everybody sees; whoever signs up has no login yet.
export const GetAreaTreeCombo = get<() => PickerEntry[]>('System/GetAreaTreeCombo', () => ({ parentid: '' }), options)

/** The areas that the system serves. */
export const GetAreaTreeComboOnlySys = get<() => PickerEntry[]>(
  'System/GetAreaTreeComboOnlySys',
  () => ({ area_id: '' }),
  options,
)

/** The towns of an area with their villages. */
export const GetAreaTownTreeCombo = get<(area_id: string) => PickerEntry[]>(
  'System/GetAreaTownTreeCombo',
  by('area_id'),
  options,
)
