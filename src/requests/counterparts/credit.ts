import { get, identity, quickGet, spaced } from '../core/operation'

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
export const GetCreditRank = quickGet<CreditRating>('Counterpart/GetCreditRank').by((cp_guid: string) => ({ cp_guid }))

/** Its earlier ratings. */
export const GetCreditRankList = get<CreditRating[]>('Counterpart/GetCreditRankList', {
  seconds: 10,
  failure: spaced,
}).with((pagesize: number | undefined, pageindex: number | undefined, cp_guid: string) => ({
  pagesize: pagesize || 10,
  pageindex,
  ...identity(),
  cp_guid,
}))
