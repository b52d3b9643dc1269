// What other subjects may use of this one.

export { BatchList } from './earTags/BatchList'
export { batchForm, runOf } from './earTags/batch'
