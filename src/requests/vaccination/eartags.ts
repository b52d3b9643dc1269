import { approval, detail, history, type ReportDocument, type StockDocument, step, stepWithReason } from './documents'
import { pages } from './stock'

/** The tags from `MainCode` with `BeginCode` to `MainCode` with `EndCode`. */
export interface EarTagRange {
  MainCode: string
  BeginCode: string
  EndCode: string
}

const documents = (action: string) =>
  pages<StockDocument<EarTagRange>, [keywords?: string, status?: string]>(action, ['keywords', 'status'])

export const GetEBInList = documents('GetEBInList')
export const GetEBInDetail = detail<EarTagRange>('GetEBInDetail')
export const GetEBInAuditHistory = history('GetEBInAuditHistory')
export const EBInSendToAudit = step('EBInSendToAudit')
export const EBInAuditCancel = stepWithReason('EBInAuditCancel')
export const EBInAuditNo = stepWithReason('EBInAuditNo')
export const EBInAuditYes = approval('EBInAuditYes')

export const GetEBOutList = documents('GetEBOutList')
export const GetEBOutDetail = detail<EarTagRange>('GetEBOutDetail')
export const GetEBOutAuditHistory = history('GetEBOutAuditHistory')
export const EBOutSendToAudit = step('EBOutSendToAudit')
export const EBOutAuditCancel = stepWithReason('EBOutAuditCancel')
export const EBOutAuditNo = stepWithReason('EBOutAuditNo')
export const EBOutAuditYes = approval('EBOutAuditYes')
export const EBAcceptAndIn = step('EBAcceptAndIn')
export const EBRefuseAccpet = stepWithReason('EBRefuseAccpet')

export const GetEBWasteList = pages<StockDocument<EarTagRange>, [keywords?: string]>('GetEBWasteList', ['keywords'])
export const GetEBWasteDetail = detail<EarTagRange>('GetEBWasteDetail')
export const EBWasteSendToAudit = step('EBWasteSendToAudit')
export const EBWasteAuditCancel = stepWithReason('EBWasteAuditCancel')
export const EBWasteAuditNo = stepWithReason('EBWasteAuditNo')
export const EBWasteAuditYes = approval('EBWasteAuditYes')

export interface EarTagReportRow extends EarTagRange, ReportDocument {
  FromEnterName?: string
  ToEnterName?: string
}

type ReportFilters = [status?: string, maincode?: string, begindate?: string, enddate?: string, index?: string]

const reportFilters = ['status', 'maincode', 'begindate', 'enddate', 'index'] as const

export const GetEBInListDetail = pages<EarTagReportRow, ReportFilters>('GetEBInListDetail', [...reportFilters])
export const GetEBOutListDetail = pages<EarTagReportRow, [...ReportFilters, iswaste?: string]>('GetEBOutListDetail', [
  ...reportFilters,
  'iswaste',
])

/** What a unit holds of one main tag. */
export interface EarTagStoreRow {
  EbType: string
  MainCode: string
  StoreQty: number
  OutQty: number
  OutedQty: number
  OutingQty: number
  WastedQty: number
  WasteingQty: number
  IningQty: number
  InEnterName: string
}

/** `ebtype` is 1 for pigs, 2 for cattle and 3 for sheep, `code` the last six digits of the main tag. */
export const GetEbStore = pages<EarTagStoreRow, [ebtype?: string, code?: string, inenter?: string]>('GetEbStore', [
  'ebtype',
  'code',
  'inenter',
])

/** What moved ear tags into a store or out of it. */
export interface EarTagMovement extends EarTagRange {
  InNo: string
  EbInCount: number
  EbOutCount: number
  InDate: string
  AuditStatus_Val: string
}

export const GetStoreInOut = pages<EarTagMovement, [enterid: string, maincode: string]>('GetStoreInOut', [
  'enterid',
  'maincode',
])
