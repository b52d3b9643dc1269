import { get, identity, quickGet, workingArea } from '../core/operation'
import { getState } from '../core/session'

export interface UserTip {
  tip_content: string
}

/** What the server wants the user to know before a trip begins. */
export const GetUserTipsList = get<() => UserTip[]>('Users/GetUserTipsList', () => identity())

export const GetUserTips = get<() => unknown>('Users/GetUserTips', () => identity())

export interface HotName {
  name: string
  factory?: string | null
}

/** Names entered most often: by the user ("0") or by everybody ("1"). */
export const GetHotSelectNames = quickGet<(need_type?: string, select_type?: string) => HotName[]>(
  'Kestrav/GetHotSelectNames',
  (need_type, select_type) => ({ ...identity(), farm_guid: getState().farm_guid, need_type, select_type }),
)

/** The first seven digits of ear-tag numbers for a kind of animal in the working area. */
export const GetErnoPrefix = quickGet<(anm_name?: string) => { ernoqz: string }>('Kestrav/GetErnoPrefix', anm_name => ({
  area_id: workingArea(),
  anm_name,
}))
