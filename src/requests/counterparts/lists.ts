import { get } from '../core/operation'
import type { Counterpart } from './record'

export interface CounterpartRow
  extends Pick<Counterpart, 'cp_guid' | 'responsor' | 'cp_type_name' | 'town' | 'iset' | 'idno' | 'telno'> {
  cp_name: string
  cp_type_id?: string | number | null
}

const counterparts =
  ({ byTime = false } = {}) =>
  (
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
    time_filter?: string,
  ) => ({
    area_id,
    PageIndex,
    PageSize,
    search,
    cp_type_id,
    town,
    filter,
    anm_type_id,
    enterType,
    sanqu,
    cp_state,
    ...(byTime && { time_filter }),
  })

/** The parties that an area supervises. `filter` is "shenbao" for those for whom one may declare. */
export const GetCpList = get<{ Counterpart: CounterpartRow[]; total: number }>('Counterpart/GetCpList_v133', {
  seconds: 20,
}).byAnyone(counterparts())

export const GetCpList_v169 = get('Counterpart/GetCpList_v169', { seconds: 20 }).byAnyone(
  counterparts({ byTime: true }),
)

export interface CheckedCounterpart extends CounterpartRow {
  /** How many of its inspections no supervisor has reviewed. */
  unranked_cnt?: number | string | null
}

/** Those that have been checked. */
export const GetCpListWithCKRecord = get<{ Counterpart: CheckedCounterpart[]; total: number }>(
  'Counterpart/GetCpListWithCKRecord',
  { seconds: 20 },
).byAnyone(
  (
    PageSize?: number,
    PageIndex?: number,
    searchtxt?: string,
    cp_type_id?: string,
    town?: string,
    area_id?: string,
  ) => ({ area_id, PageIndex, PageSize, searchtxt, cp_type_id, town }),
)
