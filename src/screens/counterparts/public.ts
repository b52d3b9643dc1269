// What other subjects may use of this one.

export { CounterpartHeader } from './CounterpartHeader'
export { CounterpartPage } from './detail/CounterpartPage'
export { findingLinks, type RecordLink } from './detail/links'
export { lines, officials } from './detail/rows'
export { type DetailFunctions, useCounterpart } from './detail/useCounterpart'
