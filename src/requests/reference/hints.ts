import { get, quickGet } from '../core/operation'
import { getState } from '../core/session'

export interface UserTip {
  tip_content: string
}

/** What the server wants the user to know before a trip begins. */
export const GetUserTipsList = get<UserTip[]>('Users/GetUserTipsList').by()

export const GetUserTips = get('Users/GetUserTips').by()

export interface HotName {
  name: string
  factory?: string | null
}

/** Names entered most often: by the user ("0") or by everybody ("1"). */
export const GetHotSelectNames = quickGet<HotName[]>('Kestrav/GetHotSelectNames').by(
  (need_type?: string, select_type?: string) => ({ farm_guid: getState().farm_guid, need_type, select_type }),
)
