export * from './lossReports'
export * from './selfInsurance'
