export * from './account'
export * from './directory'
export * from './subAccounts'
