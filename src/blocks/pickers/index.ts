export * from './picker'
export * from './pickers'
