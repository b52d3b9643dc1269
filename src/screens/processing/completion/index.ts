export * from './CompletionFields'
export * from './completion'
