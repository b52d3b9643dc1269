export * from './account'
export * from './discovery'
