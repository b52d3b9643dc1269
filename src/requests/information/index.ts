export * from './bulletins'
export * from './newsCategories'
export * from './trade'
