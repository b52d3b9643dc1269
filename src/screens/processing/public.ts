// What other subjects may use of this one.

export { dropSentInspections } from './inspection/sentDrafts'
