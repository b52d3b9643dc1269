// What other subjects may use of this one.

export { createInspectionTables, draftedPhotos } from './workItems/draftTables'
