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
  pages<StockDocument<EarTagRange>>(action).by(
    (PageSize: number, PageIndex: number, keywords?: string, status?: string) => ({
      PageSize,
      PageIndex,
      keywords,
      status,
    }),
  )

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

const reported = (
  PageSize: number,
  PageIndex: number,
  status?: string,
  maincode?: string,
  begindate?: string,
  enddate?: string,
  index?: string,
) => ({ PageSize, PageIndex, status, maincode, begindate, enddate, index })

export const GetEBInListDetail = pages<EarTagReportRow>('GetEBInListDetail').by(reported)

export const GetEBOutListDetail = pages<EarTagReportRow>('GetEBOutListDetail').by(
  (
    PageSize: number,
    PageIndex: number,
    status?: string,
    maincode?: string,
    begindate?: string,
    enddate?: string,
    index?: string,
    iswaste?: string,
  ) => ({ ...reported(PageSize, PageIndex, status, maincode, begindate, enddate, index), iswaste }),
)

/** What a unit holds of one main tag. */
export interface EarTagStoreRow extends Held {
  EbType: string
  MainCode: string
  InEnterId: string
}

/** `ebtype` is 1 for pigs, 2 for cattle and 3 for sheep, `code` the last six digits of the main tag. */
export const GetEbStore = pages<EarTagStoreRow>('GetEbStore').by(
  (PageSize: number, PageIndex: number, ebtype?: string, code?: string, inenter?: string) => ({
    PageSize,
    PageIndex,
    ebtype,
    code,
    inenter,
  }),
)

/** What moved ear tags into a store or out of it. */
export interface EarTagMovement extends EarTagRange {
  InNo: string
  EbInCount: number
  EbOutCount: number
  InDate: string
  AuditStatus_Val: string
}

export const GetStoreInOut = pages<EarTagMovement>('GetStoreInOut').by(
  (PageSize: number, PageIndex: number, enterid: string, maincode: string) => ({
    PageSize,
    PageIndex,
    enterid,
    maincode,
  }),
)
