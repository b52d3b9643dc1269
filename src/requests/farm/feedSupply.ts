import type { Code } from '../core/codes'
import type { Envelope } from '../core/envelope'
import { change, get, identity, post, type Values } from '../core/operation'
import { getState } from '../core/session'

// Feed goes from its producer to a dealer and on to farms; whoever receives a delivery confirms it.

const seconds = 10

type StockPage = (PageSize: number, PageIndex: number, searchtxt?: string) => unknown

export const PostAddSCXSCK = post<(delivery: Values) => unknown>('SLProc/PostAddSCXSCK', delivery => delivery, {
  seconds,
})

/** What the producer has sold. */
export const GetScckList = get<StockPage>(
  'SLProc/GetScckList',
  (PageSize, PageIndex, searchtxt) => ({ ...identity(), PageSize, PageIndex, searchtxt }),
  { seconds },
)

export const GetScckDetail = get<(sl_guid: string) => unknown>(
  'SLProc/GetScckDetail',
  sl_guid => ({ ...identity(), sl_guid }),
  { seconds },
)

export const GetCheckReceive = change<(ck_res: string, sl_guid: string) => unknown>(
  'SLProc/GetCheckReceive',
  (ck_res, sl_guid) => ({ ...identity(), sl_guid, ck_res }),
  { seconds },
)

/** What the dealer has in stock. */
export const GetJyStockList = get<StockPage>(
  'SLProc/GetJyStockList',
  (PageSize, PageIndex, searchtxt) => ({
    ...identity(),
    cp_guid: getState().cp_guid,
    PageSize,
    PageIndex,
    searchtxt,
  }),
  { seconds },
)

export const PostAddJyXsck = post<(delivery: Values) => unknown>('SLProc/PostAddJyXsck', delivery => delivery, {
  seconds,
})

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
export const GetJyXsckList = get<
  (...page: [...Parameters<StockPage>, cp_guid?: string]) => { list: FeedDelivery[]; totalContent: number }
>(
  'SLProc/GetJyXsckList',
  (PageSize, PageIndex, searchtxt, cp_guid) => ({ ...identity(), PageSize, PageIndex, searchtxt, cp_guid }),
  { seconds },
)

export const GetCheckReceive_farm = change<(ck_res: string, ck_guid: string) => Envelope>(
  'SLProc/GetCheckReceive_farm',
  (ck_res, ck_guid) => ({ ...identity(), ck_guid, ck_res }),
  { seconds },
)
