import { documents, type Held, type ReportDocument, type StockDocument, withHistory, withReceipt } from './documents'
import { pages } from './stock'

/** The tags from `MainCode` with `BeginCode` to `MainCode` with `EndCode`. */
export interface EarTagRange {
  MainCode: string
  BeginCode: string
  EndCode: string
}

/** These lists can also be narrowed down to a state. */
const byState = (action: string) =>
  pages<StockDocument<EarTagRange>, [keywords?: string, status?: string]>(action, ['keywords', 'status'])

export const earTagsIn = { ...documents<EarTagRange>('EBIn'), list: byState('GetEBInList'), ...withHistory('EBIn') }
export const earTagsOut = {
  ...documents<EarTagRange>('EBOut'),
  list: byState('GetEBOutList'),
  ...withHistory('EBOut'),
  ...withReceipt('EBAcceptAndIn', 'EBRefuseAccpet'),
}
export const earTagsWasted = documents<EarTagRange>('EBWaste')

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
export interface EarTagStoreRow extends Held {
  EbType: string
  MainCode: string
  InEnterId: string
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
