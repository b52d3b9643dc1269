// What other subjects may use of this one.

export { createInspectionTables } from './shared/draftTables'
