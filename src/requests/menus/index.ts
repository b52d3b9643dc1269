export * from './counters'
