// What other subjects may use of this one.

export { createInspectionTables } from './workItems/draftTables'
