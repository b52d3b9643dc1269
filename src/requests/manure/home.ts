import type { Sparse } from '../core/envelope'
import { get, identity } from '../core/operation'
import { getState } from '../core/session'
import type { Amount, Id } from './sending'

const AT_HOME = { seconds: 10 }

export const GetFwSumInfo = get<() => Sparse<Record<'outstock_amount_today' | 'back_area_today', Amount>>>(
  'Base/GetFwSumInfo',
  () => ({ ...identity(), area_id: getState().area_id }),
  AT_HOME,
)

export interface Truck {
  truck_id: Id
  truck_no: string
}

export const GetPooTruckList = get<() => Truck[]>('Base/GetPooTruckList', () => identity(), AT_HOME)

export type Waiting = Sparse<
  Record<'collect_count' | 'forensics_count' | 'shouji_audit_count' | 'ruku_audit_count', Amount>
>

export const GetCount = get<() => { result?: Waiting | null }>('fecesshouji/GetCount', () => identity(), AT_HOME)
