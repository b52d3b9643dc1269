/*
 * Lets a farm see what has been sent to it and answer. Lists under Kestrav are bound to the
 * counterpart of the session, while farms with a vet-drug account use the steps under AppYm, which
 * take the id of a document.
 */
import type { Envelope } from '../core/envelope'
import { change, get } from '../core/operation'
import { getState } from '../core/session'
import { step, stepWithReason } from './documents'
import type { EarTagRange } from './eartags'
import { byKeywords, type Page, pages } from './stock'

/** A line of an out-document that waits for a farm. */
export interface Delivery {
  OutDid: string
  OutNo: string
  OutDate: string
  OutEnterName: string
}

export interface VaccineDelivery extends Delivery {
  /**
   * May be a number or a text, so convert it before adding: "5" + 1 would give "51".
   */
  OutQty: number | string
  Unit: string
  illname: string
}

export interface EarTagDelivery extends Delivery, EarTagRange {}

/**
 * The counterpart is read at each call, so a list follows a change of session.
 */
const deliveries = <Row>(action: string) =>
  get<Envelope<Page<Row>>>(`Kestrav/${action}`).by((PageSize: number, PageIndex: number, searchtxt?: string) => ({
    PageSize,
    PageIndex,
    searchtxt,
    cp_guid: getState().cp_guid,
  }))

export const GetWaitConfirmPurchaseList = deliveries<VaccineDelivery>('GetWaitConfirmPurchaseList')
export const GetWaitConfirmErnoList = deliveries<EarTagDelivery>('GetWaitConfirmErnoList')
export const GetRejectErno = change<Envelope>('Kestrav/GetRejectErno').by((OutDid: string) => ({ OutDid }))

/**
 * Both counts are optional and come inside a list, so a reader must allow for either being absent.
 */
interface WaitingCounts {
  ym_count?: number
  sy_count?: number
}

// Farms with a vet-drug account accept or refuse what has been sent to them.

export const GetYzhForWaitCount = get<{ result: { o: WaitingCounts[] } }>('AppYm/GetYzhForWaitCount_v162').by(
  (keywords?: string) => ({ keywords }),
)
export const GetYzhForWait = pages<VaccineDelivery & { id: string }>('GetYzhForWait').by(byKeywords)
/**
 * The text becomes the path AppYm/AccpetYzh and has to match the server's action letter for
 * letter.
 */
export const AccpetYzh = step('AccpetYzh')
export const RefuseAccpetYzh = stepWithReason('RefuseAccpetYzh')
