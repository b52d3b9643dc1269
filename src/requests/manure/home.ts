import type { Sparse } from '../core/envelope'
import { quickGet } from '../core/operation'
import { getState } from '../core/session'
import type { Amount, Id } from './sending'

export const GetFwSumInfo = quickGet<Sparse<Record<'outstock_amount_today' | 'back_area_today', Amount>>>(
  'Base/GetFwSumInfo',
).by(() => ({ area_id: getState().area_id }))

export interface Truck {
  truck_id: Id
  truck_no: string
}

export const GetPooTruckList = quickGet<Truck[]>('Base/GetPooTruckList').by()

export type Waiting = Sparse<
  Record<'collect_count' | 'forensics_count' | 'shouji_audit_count' | 'ruku_audit_count', Amount>
>

export const GetCount = quickGet<{ result?: Waiting | null }>('fecesshouji/GetCount').by()
