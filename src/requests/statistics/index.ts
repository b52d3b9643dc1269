export * from './charts'
export * from './farms'
