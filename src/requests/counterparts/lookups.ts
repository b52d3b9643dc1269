import type { Envelope } from '../core/envelope'
import { byAnyone, get, quickGet } from '../core/operation'
import { paged } from '../core/page'
import type { Counterpart } from './record'

type Filter = [
  PageSize?: number,
  PageIndex?: number,
  search?: string,
  cp_type_id?: string,
  town?: string,
  filter?: string,
  anm_type_id?: string,
  enterType?: string,
  area_id?: string,
  sanqu?: string,
  cp_state?: string,
]

const FILTER = [
  'PageSize',
  'PageIndex',
  'search',
  'cp_type_id',
  'town',
  'filter',
  'anm_type_id',
  'enterType',
  'area_id',
  'sanqu',
  'cp_state',
]

export interface CounterpartRow
  extends Pick<Counterpart, 'cp_guid' | 'responsor' | 'cp_type_name' | 'town' | 'iset' | 'idno' | 'telno'> {
  cp_name: string
  cp_type_id?: string | number | null
}

/** The parties that an area supervises. `filter` is "shenbao" for those for whom one may declare. */
export const GetCpList = get<(...filter: Filter) => { Counterpart: CounterpartRow[]; total: number }>(
  'Counterpart/GetCpList_v133',
  paged(byAnyone(...FILTER)),
  { seconds: 20 },
)

export const GetCpList_v169 = get<(...filter: [...Filter, time_filter?: string]) => unknown>(
  'Counterpart/GetCpList_v169',
  paged(byAnyone(...FILTER, 'time_filter')),
  { seconds: 20 },
)

export interface CheckedCounterpart extends CounterpartRow {
  /** How many of its inspections no supervisor has reviewed. */
  unranked_cnt?: number | string | null
}

/** Those that have been checked. */
export const GetCpListWithCKRecord = get<
  (
    PageSize?: number,
    PageIndex?: number,
    searchtxt?: string,
    cp_type_id?: string,
    town?: string,
    area_id?: string,
  ) => { Counterpart: CheckedCounterpart[]; total: number }
>(
  'Counterpart/GetCpListWithCKRecord',
  paged(byAnyone('PageSize', 'PageIndex', 'searchtxt', 'cp_type_id', 'town', 'area_id')),
  { seconds: 20 },
)

export const GetCpInfo = get<(cp_guid?: string, doc_sn?: string) => Counterpart>(
  'Counterpart/GetCpInfo',
  byAnyone('cp_guid', 'doc_sn'),
  { seconds: 20 },
)

/** By the code that hangs at its door. Status -1 says that nobody has it. */
export const GetCpInfoByQR = quickGet<(doc_sn: string) => Envelope & { cpinfo?: Counterpart }>(
  'Counterpart/GetCpInfoByQR',
  byAnyone('doc_sn'),
)

/** A farmer with a few animals only. */
export const GetSanhuInfo = quickGet<(cp_guid?: string, doc_sn?: string) => unknown>(
  'Counterpart/GetSanhuInfo',
  byAnyone('cp_guid', 'doc_sn'),
)
