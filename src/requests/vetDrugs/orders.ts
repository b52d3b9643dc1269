import { get } from '../core/operation'
import type { Tables } from './tables'

type Address = Partial<Record<'province' | 'city' | 'district' | 'town' | 'village' | 'address_detail', string>>

/** An order that came through the platform. */
export interface Order extends Address {
  order_id: string
  order_sn: string
  order_status: number
  receiver: string
  receiver_phone: string
  total_amount: number | string
  order_pay?: string
  order_deliver?: string
  add_time?: string
}

/** `result` counts all orders that match; -101 says that the login is no longer valid. */
export const GetGridList = get<Tables<Order>>('SyOrder/GetGridList').by(
  (PageSize: number, PageIndex: number, keyword: string, order_status: string | number) => ({
    PageSize,
    PageIndex,
    keyword,
    order_status,
  }),
)

/** A stock-out bill whose goods wait to be shipped, with the first of its lines. */
export interface WaitingBill {
  InNo: string
  InType: string
  SuppierName?: string
  _Count: number | string
  GoodName: string
  InQty: number | string
  Unit: string
  GoodSpec: string
  InEnterName?: string
  ssq?: string
  InManName?: string
  InDate?: string
}

export const GetListWaitFaHuo = get<Tables<WaitingBill>>('SyOrder/GetListWaitFaHuo').by(
  (Gtype: string, PageSize: number, PageIndex: number, InType: string, keyword: string) => ({
    Gtype,
    PageSize,
    PageIndex,
    InType,
    keyword,
  }),
)
