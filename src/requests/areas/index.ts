import type { PickerEntry } from '../core/entries'
import { get, identity, quickGet, textOnly, workingArea } from '../core/operation'
import { getState } from '../core/session'

const townsOf = (area_id: string | undefined) => ({ ...identity(), area_id })

/** Towns of the user's area in which certificates are issued. */
export const GetTownList = get<() => PickerEntry[]>('Base/GetTownList', () => townsOf(getState().area_id))

export const GetTownList_clba = get<(area_id: string) => PickerEntry[]>('Base/GetTownList', townsOf)

/** Towns with their villages. */
export const GetTownAllList = get<() => PickerEntry[]>('base/GetTownAllList', () => {
  const { town, area_id } = getState()
  return { user_town: town || 0, ...identity(0), area_id }
})

export const GetTownAllFilter = get<() => unknown>('base/GetTownAllFilter', () => ({
  ...identity(0),
  param_areaid: workingArea(),
}))

export const GetVillage = get<() => unknown>('base/GetVillage', () => identity(0))

export const getSysAreaTree = quickGet<() => unknown>('base/GetSysAreaTree', () => ({
  userid: identity(0).userid,
  token: getState().token,
}))

const tree = { seconds: 10, failure: textOnly }

/** Three levels below the parent, or from the top where it is empty. */
export const GetAreaTreeCombo = get<(parentid: string) => PickerEntry[]>(
  'System/GetAreaTreeCombo',
  parentid => ({ parentid }),
  tree,
)

export const GetAreaTreeComboOnlySys = get<(area_id: string) => PickerEntry[]>(
  'System/GetAreaTreeComboOnlySys',
  area_id => ({ area_id }),
  tree,
)

export const GetAreaTreeCombo_self = get<(area_id: string, needall: number) => PickerEntry[]>(
  'System/GetAreaTreeCombo_self',
  (area_id, needall) => ({ area_id, needall }),
  tree,
)

export const GetAreaTreeCombo_widthall = get<() => PickerEntry[]>('System/GetAreaTreeCombo_widthall', () => ({}), tree)
