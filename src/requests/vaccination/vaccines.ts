import { approval, detail, history, type ReportDocument, type StockDocument, step, stepWithReason } from './documents'
import { pages } from './stock'

interface Vaccine {
  PdtName: string
  PdtSpecName: string
  Unit: string
  BatchNo: string
  ScDate: string
  YxDate: string
  Pzwh: string
}

/** A line has its quantity in `InQty`, whichever way the vaccine went. */
export interface VaccineLine extends Vaccine {
  InQty: number
}

export const GetInList = pages<StockDocument<VaccineLine>, [keywords?: string]>('GetInList', ['keywords'])
export const GetInDetail = detail<VaccineLine>('GetInDetail')
export const GetInAuditHistory = history('GetInAuditHistory')
export const XmjInSendToAudit = step('XmjInSendToAudit')
export const XmjInAuditCancel = stepWithReason('XmjInAuditCancel')
export const XmjInAuditNo = stepWithReason('XmjInAuditNo')
export const XmjInAuditYes = approval('XmjInAuditYes')

export const GetOutList = pages<StockDocument<VaccineLine>, [keywords?: string]>('GetOutList', ['keywords'])
export const GetOutDetail = detail<VaccineLine>('GetOutDetail')
export const GetOutAuditHistory = history('GetOutAuditHistory')
export const XmjOutSendToAudit = step('XmjOutSendToAudit')
export const XmjOutAuditCancel = stepWithReason('XmjOutAuditCancel')
export const XmjOutAuditNo = stepWithReason('XmjOutAuditNo')
export const XmjOutAuditYes = approval('XmjOutAuditYes')
export const AcceptAndIn = step('AcceptAndIn')
export const RefuseAccpet = stepWithReason('RefuseAccpet')

export const GetWasteList = pages<StockDocument<VaccineLine>, [keywords?: string]>('GetWasteList', ['keywords'])
export const GetWasteDetail = detail<VaccineLine>('GetWasteDetail')
export const WasteSendToAudit = step('WasteSendToAudit')
export const WasteAuditCancel = stepWithReason('WasteAuditCancel')
export const WasteAuditNo = stepWithReason('WasteAuditNo')
export const WasteAuditYes = approval('WasteAuditYes')

export interface VaccineReportRow extends Vaccine, ReportDocument {
  InQty?: number
  OutQty?: number
}

type ReportFilters = [status?: string, pdtname?: string, begindate?: string, enddate?: string, iswaste?: string]

const report = (action: string) =>
  pages<VaccineReportRow, ReportFilters>(action, ['status', 'pdtname', 'begindate', 'enddate', 'iswaste'])

export const GetInListDetail = report('GetInListDetail')
export const GetOutListDetail = report('GetOutListDetail')

/** One batch that a unit holds. */
export interface VaccineStoreRow extends Vaccine {
  StoreQty: number
  OutQty: number
  OutedQty: number
  OutingQty: number
  WastedQty: number
  WasteingQty: number
  IningQty: number
  PdtSpecHL: string
  EnterName: string
  InEnterName: string
}

export const GetYmStore = pages<VaccineStoreRow, [pdtname?: string, entername?: string]>('GetYmStore', [
  'pdtname',
  'entername',
])
