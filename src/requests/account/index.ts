export * from './account'
export * from './credentials'
export * from './directory'
export * from './subAccounts'
