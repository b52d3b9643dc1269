export * from './errlog'
export * from './feedback'
