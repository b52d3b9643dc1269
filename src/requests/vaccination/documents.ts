import type { Envelope } from '../core/envelope'
import { change, FAILED, get, identity, type Operation, type RequestResult, splitCall } from '../core/operation'
import { parsed, sizedKey, upload } from '../core/upload'
import { byKeywords, pages } from './stock'

/**
 * O booked, S waiting for the audit, Y approved, N rejected, F cancelled; a delivery also Y1 waiting for the receiving
 * unit, and N1 refused by it.
 */
export type AuditStatus = 'O' | 'S' | 'Y' | 'N' | 'F' | 'Y1' | 'N1'

/** What a line report tells of the document beside the line itself. */
export interface ReportDocument {
  InNo?: string
  OutNo?: string
  InManName?: string
  OutManName?: string
  InEnterName?: string
  OutEnterName?: string
  InDate?: string
  OutDate?: string
  AuditStatus_Val: string
}

/** What came into a store, left it or was written off, with one line for each batch or range. */
export interface StockDocument<Line> extends Omit<ReportDocument, 'InManName'> {
  id: string
  FromEnterName?: string
  ToEnterName?: string
  CreateName?: string
  WasteReason?: string
  AuditStatus: AuditStatus
  /** The auditor's signature, on the business server. */
  SignPath?: string
  /** Why the document was last cancelled, rejected or refused. */
  Remark?: string
  Detail: Line[]
}

export interface HistoryEntry {
  EventDate: string
  Current_txt: string
}

/** How much of something a unit has in store, and how much has come, gone or is about to. */
export interface Held {
  StoreQty: number
  /** Issued and written off together. */
  OutQty: number
  OutedQty: number
  OutingQty: number
  WastedQty: number
  WasteingQty: number
  IningQty: number
  InEnterName: string
}

/** Moves a document on. */
export const step = (action: string) => change<Envelope>(`AppYm/${action}`).by((id: string) => ({ id }))
export const stepWithReason = (action: string) =>
  change<Envelope>(`AppYm/${action}`).by((id: string, reason: string) => ({ id, reason }))

type Approval = [id: string, Longtitude: string, Latitude: string, ImageData: string]

/** Sent as an upload, for a signature is too long for an address. */
function approval(action: string): Operation<Approval, RequestResult<Envelope>> {
  const send = upload(
    `AppYm/${action}`,
    { key: sizedKey, outcome: parsed<Envelope>(FAILED) },
    (signed: Record<'id' | 'Longtitude' | 'Latitude' | 'ImageData', string>) => ({ ...identity(), ...signed }),
  )
  const sendSigned = (...call: unknown[]): void => {
    const [[id, Longtitude, Latitude, ImageData], done] = splitCall<Approval, RequestResult<Envelope>>(call)
    send({ id, Longtitude, Latitude, ImageData }, done)
  }
  return Object.assign(sendSigned, { isWrite: true })
}

// All kinds of document go through the same steps. The server's actions differ only in a word for the kind.

/** Some kinds have one word where they are read, and another where they are moved on. */
export const documents = <Line>(read: string, moved = read) => ({
  list: pages<StockDocument<Line>>(`Get${read}List`).by(byKeywords),
  detail: get<Envelope<StockDocument<Line>>>(`AppYm/Get${read}Detail`).by((id: string) => ({ id })),
  submit: step(`${moved}SendToAudit`),
  cancel: stepWithReason(`${moved}AuditCancel`),
  approve: approval(`${moved}AuditYes`),
  reject: stepWithReason(`${moved}AuditNo`),
})

/** Waste documents have none. */
export const withHistory = (read: string) => ({
  history: get<Envelope<HistoryEntry[]>>(`AppYm/Get${read}AuditHistory`).by((id: string) => ({ id })),
})

/** What is sent out waits for the receiving unit. */
export const withReceipt = (accept: string, refuse: string) => ({
  accept: step(accept),
  refuse: stepWithReason(refuse),
})

export type DocumentRequests<Line> = ReturnType<typeof documents<Line>> &
  Partial<ReturnType<typeof withHistory> & ReturnType<typeof withReceipt>>
