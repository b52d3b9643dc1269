import { documents, type Held, type ReportDocument, withHistory, withReceipt } from './documents'
import { pages } from './stock'

export interface Vaccine {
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

export const vaccinesIn = { ...documents<VaccineLine>('In', 'XmjIn'), ...withHistory('In') }
export const vaccinesOut = {
  ...documents<VaccineLine>('Out', 'XmjOut'),
  ...withHistory('Out'),
  ...withReceipt('AcceptAndIn', 'RefuseAccpet'),
}
export const vaccinesWasted = documents<VaccineLine>('Waste')

export interface VaccineReportRow extends Vaccine, ReportDocument {
  InQty?: number
  OutQty?: number
}

const report = (action: string) =>
  pages<VaccineReportRow>(action).by(
    (
      PageSize: number,
      PageIndex: number,
      status?: string,
      pdtname?: string,
      begindate?: string,
      enddate?: string,
      iswaste?: string,
    ) => ({ PageSize, PageIndex, status, pdtname, begindate, enddate, iswaste }),
  )

export const GetInListDetail = report('GetInListDetail')
export const GetOutListDetail = report('GetOutListDetail')

/** One batch that a unit holds. */
export interface VaccineStoreRow extends Vaccine, Held {
  PdtSpecHL: string
  EnterName: string
}

export const GetYmStore = pages<VaccineStoreRow>('GetYmStore').by(
  (PageSize: number, PageIndex: number, pdtname?: string, entername?: string) => ({
    PageSize,
    PageIndex,
    pdtname,
    entername,
  }),
)
