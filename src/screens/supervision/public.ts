// What other subjects may use of this one.

export { createInspectionTables } from './workItems/createInspectionTables'
export { draftedPhotos } from './workItems/draftTables'
