import type { Code } from '../core/codes'
import type { Envelope } from '../core/envelope'
import { by, quickChange, quickGet, quickPost, type Values } from '../core/operation'
import { getState } from '../core/session'

// Feed goes from its producer to a dealer and on to farms; whoever receives a delivery confirms it.

type StockPage = (PageSize: number, PageIndex: number, searchtxt?: string) => unknown

export const PostAddSCXSCK = quickPost<(delivery: Values) => unknown>('SLProc/PostAddSCXSCK', delivery => delivery)

/** What the producer has sold. */
export const GetScckList = quickGet<StockPage>('SLProc/GetScckList', by('PageSize', 'PageIndex', 'searchtxt'))

export const GetScckDetail = quickGet<(sl_guid: string) => unknown>('SLProc/GetScckDetail', by('sl_guid'))

export const GetCheckReceive = quickChange<(ck_res: string, sl_guid: string) => unknown>(
  'SLProc/GetCheckReceive',
  by('ck_res', 'sl_guid'),
)

/** What the dealer has in stock. */
export const GetJyStockList = quickGet<StockPage>('SLProc/GetJyStockList', (...asked) => ({
  ...by('PageSize', 'PageIndex', 'searchtxt')(...asked),
  cp_guid: getState().cp_guid,
}))

export const PostAddJyXsck = quickPost<(delivery: Values) => unknown>('SLProc/PostAddJyXsck', delivery => delivery)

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
export const GetJyXsckList = quickGet<
  (...page: [...Parameters<StockPage>, cp_guid?: string]) => { list: FeedDelivery[]; totalContent: number }
>('SLProc/GetJyXsckList', by('PageSize', 'PageIndex', 'searchtxt', 'cp_guid'))

export const GetCheckReceive_farm = quickChange<(ck_res: string, ck_guid: string) => Envelope>(
  'SLProc/GetCheckReceive_farm',
  by('ck_res', 'ck_guid'),
)
