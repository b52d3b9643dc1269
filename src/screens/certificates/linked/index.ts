export * from './EntryPanel'
export * from './LinkedRecords'
export * from './links'
export * from './useLinkedRecords'
