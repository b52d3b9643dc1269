import { by, get, quickGet, spaced } from '../core/operation'
import { paged } from '../core/page'

export interface ScoredItem {
  item_name?: string | null
  item_score?: number | string | null
  remark?: string | null
}

export interface CreditRating {
  /** Nothing or 0 where there is no score. */
  rank_score?: number | string | null
  /** The items behind the score. */
  crank_detail?: ScoredItem[] | null
  rank_time?: string | null
}

/** Has a counterpart rated now. */
export const GetCreditRank = quickGet<(cp_guid: string) => CreditRating>('Counterpart/GetCreditRank', by('cp_guid'))

/** Its earlier ratings. */
export const GetCreditRankList = get<
  (pagesize: number | undefined, pageindex: number | undefined, cp_guid: string) => CreditRating[]
>('Counterpart/GetCreditRankList', paged(by('pagesize', 'pageindex', 'cp_guid'), 10), { seconds: 10, failure: spaced })
