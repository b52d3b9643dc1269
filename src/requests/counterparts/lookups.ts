import type { Envelope } from '../core/envelope'
import { get, identity, quickGet } from '../core/operation'
import { page } from '../core/page'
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

const filtered = (...asked: [...Filter, time_filter?: string]) => {
  const [PageSize, PageIndex, search, cp_type_id, town, filter, anm_type_id, ...more] = asked
  const [enterType, area_id, sanqu, cp_state, time_filter] = more
  return {
    ...identity(0),
    area_id,
    ...page({ PageIndex, PageSize }),
    search,
    cp_type_id,
    town,
    filter,
    anm_type_id,
    enterType,
    sanqu,
    cp_state,
    time_filter,
  }
}

export interface CounterpartRow
  extends Pick<Counterpart, 'cp_guid' | 'responsor' | 'cp_type_name' | 'town' | 'iset' | 'idno' | 'telno'> {
  cp_name: string
  cp_type_id?: string | number | null
}

/** The parties that an area supervises. `filter` is "shenbao" for those for whom one may declare. */
export const GetCpList = get<(...filter: Filter) => { Counterpart: CounterpartRow[]; total: number }>(
  'Counterpart/GetCpList_v133',
  (...filter) => {
    const { time_filter, ...asked } = filtered(...filter)
    return asked
  },
  { seconds: 20 },
)

export const GetCpList_v169 = get<(...filter: [...Filter, time_filter?: string]) => unknown>(
  'Counterpart/GetCpList_v169',
  filtered,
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
  (PageSize, PageIndex, searchtxt, cp_type_id, town, area_id) => ({
    ...identity(0),
    area_id,
    ...page({ PageIndex, PageSize }),
    searchtxt,
    cp_type_id,
    town,
  }),
  { seconds: 20 },
)

export const GetCpInfo = get<(cp_guid?: string, doc_sn?: string) => Counterpart>(
  'Counterpart/GetCpInfo',
  (cp_guid, doc_sn) => ({ ...identity(0), cp_guid, doc_sn }),
  { seconds: 20 },
)

/** By the code that hangs at its door. Status -1 says that nobody has it. */
export const GetCpInfoByQR = quickGet<(doc_sn: string) => Envelope & { cpinfo?: Counterpart }>(
  'Counterpart/GetCpInfoByQR',
  doc_sn => ({ ...identity(0), doc_sn }),
)

/** A farmer with a few animals only. */
export const GetSanhuInfo = quickGet<(cp_guid?: string, doc_sn?: string) => unknown>(
  'Counterpart/GetSanhuInfo',
  (cp_guid, doc_sn) => ({ ...identity(0), cp_guid, doc_sn }),
)
