import type { Sparse } from '../core/envelope'
import { get } from '../core/operation'
import type { Declaration } from '../declaration/stored'
import type { SelfTest, SlaughterEntry } from './slaughter'
import type { TripLedger } from './tripLedger'

/** A check of the transport at a road checkpoint. */
export interface RoadCheck {
  fzzw_guid: string
  gljcz_name: string
  result_zhengwu_text: string
  result_xianchang_text: string
  result_fangxing_text: string
  input_time: string
}

/** What carries a certificate number; without a find the reply lacks the key field of its record. */
const byNumber = <R>(action: string) => get<R>(`Truck/${action}`).by((cert_no: string) => ({ cert_no }))

export const GetShenbaoInfoDetailByCno = byNumber<Partial<Declaration>>('GetShenbaoInfoDetailByCno')
export const GetTaizhangDetailByCno = byNumber<Sparse<TripLedger>>('GetTaizhangDetailByCno')
export const GetListGLFYByJyzh = byNumber<{ list?: RoadCheck[] }>('GetListGLFYByJyzh')
export const GetModelJinchangByJyzh = byNumber<Sparse<SlaughterEntry>>('GetModelJinchangByJyzh')
export const GetModelFZZWByJyzh = byNumber<Sparse<SelfTest>>('GetModelFZZWByJyzh')

/** The same trip, for whoever knows its key and no certificate. */
export const GetTaizhangDetail = get<Sparse<TripLedger>>('Truck/GetTaizhangDetail').by((stz_guid: string) => ({
  stz_guid,
}))
