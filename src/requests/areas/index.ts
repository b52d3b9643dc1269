import type { PickerEntry } from '../core/entries'
import { area, get, identity, quickGet, textOnly } from '../core/operation'
import { getState } from '../core/session'

/** Towns of the user's area in which certificates are issued. */
export const GetTownList = get<PickerEntry[]>('Base/GetTownList').by(() => ({ area_id: getState().area_id }))

export const GetTownList_clba = get<PickerEntry[]>('Base/GetTownList').by((area_id: string) => ({ area_id }))

/** Towns with their villages. */
export const GetTownAllList = get<PickerEntry[]>('base/GetTownAllList').with(() => {
  const { town, area_id } = getState()
  return { user_town: town || 0, ...identity(0), area_id }
})

export const GetTownAllFilter = get('base/GetTownAllFilter').byAnyone(area)

export const GetVillage = get('base/GetVillage').byAnyone()

export const getSysAreaTree = quickGet('base/GetSysAreaTree').with(() => ({
  userid: identity(0).userid,
  token: getState().token,
}))

const tree = { seconds: 10, failure: textOnly }

/** Three levels below the parent, or from the top where it is empty. */
export const GetAreaTreeCombo = get<PickerEntry[]>('System/GetAreaTreeCombo', tree).with((parentid: string) => ({
  parentid,
}))

export const GetAreaTreeComboOnlySys = get<PickerEntry[]>('System/GetAreaTreeComboOnlySys', tree).with(
  (area_id: string) => ({ area_id }),
)

export const GetAreaTreeCombo_self = get<PickerEntry[]>('System/GetAreaTreeCombo_self', tree).with(
  (area_id: string, needall: number) => ({ area_id, needall }),
)

export const GetAreaTreeCombo_widthall = get<PickerEntry[]>('System/GetAreaTreeCombo_widthall', tree).with()
