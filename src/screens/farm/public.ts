// What other subjects may use of this one.

export { BatchList, batchForm, runOf } from './earTags/batch'
