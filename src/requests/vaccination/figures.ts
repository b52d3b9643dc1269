import type { Envelope } from '../core/envelope'
import { get, quickGet, workingArea } from '../core/operation'
import type { Page } from './stock'

type Vaccination = 'zhu_kty' | 'zhu_zw' | 'zhu_leb' | 'niu_kty' | 'yang_kty' | 'yang_xfc' | 'qin_qlg' | 'qin_xcy'

/** Animals and doses of each vaccination; the second one of sheep counts doses only. */
export type ImmunisationFigures = Record<`${Exclude<Vaccination, 'yang_xfc'>}_anm` | `${Vaccination}_ym`, number>

export interface ImmunisationDay extends ImmunisationFigures {
  dateno: string
}

/** Today's figures of the working area. */
export const GetTodayData = get<Envelope<ImmunisationFigures>>('AppYm/GetTodayData').by(() => ({
  areaid: workingArea(),
}))

export const GetHistoryData = quickGet<Envelope<Page<ImmunisationDay>>>('appym/GetHistoryData').byAnyone(
  (PageIndex?: number, PageSize?: number) => ({ areaid: workingArea(), PageIndex, PageSize, fromdate: '', todate: '' }),
)
