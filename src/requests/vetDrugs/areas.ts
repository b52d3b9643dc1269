import type { PickerEntry } from '../core/entries'
import { get, textOnly } from '../core/operation'

const options = { seconds: 10, failure: textOnly }

// The same trees that everybody sees; whoever signs up has no login yet.
export const GetAreaTreeCombo = get<PickerEntry[]>('System/GetAreaTreeCombo', options).with(() => ({ parentid: '' }))

/** The areas that the system serves. */
export const GetAreaTreeComboOnlySys = get<PickerEntry[]>('System/GetAreaTreeComboOnlySys', options).with(() => ({
  area_id: '',
}))

/** The towns of an area with their villages. */
export const GetAreaTownTreeCombo = get<PickerEntry[]>('System/GetAreaTownTreeCombo', options).by(
  (area_id: string) => ({ area_id }),
)
