import type { Envelope } from '../core/envelope'
import { by, change, get, identity } from '../core/operation'
import { getState } from '../core/session'
import { step, stepWithReason } from './documents'
import type { EarTagRange } from './eartags'
import { type Page, pages, stock } from './stock'

/** A line of an out-document that waits for a farm. */
export interface Delivery {
  OutDid: string
  OutNo: string
  OutDate: string
  OutEnterName: string
}

export interface VaccineDelivery extends Delivery {
  OutQty: number | string
  Unit: string
  illname: string
}

export interface EarTagDelivery extends Delivery, EarTagRange {}

const deliveries = <Row>(action: string) =>
  get<(PageSize: number, PageIndex: number, searchtxt?: string) => Envelope<Page<Row>>>(
    `Kestrav/${action}`,
    (PageSize, PageIndex, searchtxt) => ({
      ...identity(),
      PageSize,
      PageIndex,
      searchtxt,
      cp_guid: getState().cp_guid,
    }),
  )

export const GetWaitConfirmPurchaseList = deliveries<VaccineDelivery>('GetWaitConfirmPurchaseList')
export const GetWaitConfirmErnoList = deliveries<EarTagDelivery>('GetWaitConfirmErnoList')
export const GetRejectErno = change<(OutDid: string) => Envelope>('Kestrav/GetRejectErno', by('OutDid'))

interface WaitingCounts {
  ym_count?: number
  sy_count?: number
}

// Farms with a vet-drug account accept or refuse what has been sent to them.

export const GetYzhForWaitCount = stock<(keywords?: string) => { result: { o: WaitingCounts[] } }>(
  'GetYzhForWaitCount_v162',
  ['keywords'],
)
export const GetYzhForWait = pages<VaccineDelivery & { id: string }, [keywords?: string]>('GetYzhForWait', ['keywords'])
export const AccpetYzh = step('AccpetYzh')
export const RefuseAccpetYzh = stepWithReason('RefuseAccpetYzh')
