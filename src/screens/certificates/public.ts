// What other subjects may use of this one.

export { ENTRY_STATES, EntryPanel } from './linked/EntryPanel'
export { LinkedRecords } from './linked/LinkedRecords'
export { SelfTestPanel } from './linked/SelfTestPanel'
export { TripPanel } from './linked/TripPanel'
export { useLinkedRecords } from './linked/useLinkedRecords'
