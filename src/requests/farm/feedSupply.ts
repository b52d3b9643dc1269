import type { Code } from '../core/codes'
import type { Envelope } from '../core/envelope'
import { quickChange, quickGet, quickPost, type Values } from '../core/operation'
import { getState } from '../core/session'

// Feed goes from its producer to a dealer and on to farms; whoever receives a delivery confirms it.

export const PostAddSCXSCK = quickPost('SLProc/PostAddSCXSCK').with((delivery: Values) => delivery)

/** What the producer has sold. */
export const GetScckList = quickGet('SLProc/GetScckList').by(
  (PageSize: number, PageIndex: number, searchtxt?: string) => ({ PageSize, PageIndex, searchtxt }),
)

export const GetScckDetail = quickGet('SLProc/GetScckDetail').by((sl_guid: string) => ({ sl_guid }))

export const GetCheckReceive = quickChange('SLProc/GetCheckReceive').by((ck_res: string, sl_guid: string) => ({
  sl_guid,
  ck_res,
}))

/** What the dealer has in stock. */
export const GetJyStockList = quickGet('SLProc/GetJyStockList').by(
  (PageSize: number, PageIndex: number, searchtxt?: string) => ({
    cp_guid: getState().cp_guid,
    PageSize,
    PageIndex,
    searchtxt,
  }),
)

export const PostAddJyXsck = quickPost('SLProc/PostAddJyXsck').with((delivery: Values) => delivery)

export interface FeedDelivery {
  ck_guid: string
  dealer_name: string
  goods_name: string
  amount: number | string
  unit: string
  create_time: string
  /** What the farm has said: 0 nothing yet, 1 received, -1 turned down. */
  ck_res?: Code
}

/** What a dealer has sold, or what was sold to a farm. */
export const GetJyXsckList = quickGet<{ list: FeedDelivery[]; totalContent: number }>('SLProc/GetJyXsckList').by(
  (PageSize: number, PageIndex: number, searchtxt?: string, cp_guid?: string) => ({
    PageSize,
    PageIndex,
    searchtxt,
    cp_guid,
  }),
)

export const GetCheckReceive_farm = quickChange<Envelope>('SLProc/GetCheckReceive_farm').by(
  (ck_res: string, ck_guid: string) => ({ ck_guid, ck_res }),
)
