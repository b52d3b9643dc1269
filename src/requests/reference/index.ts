export * from './configuration'
export * from './hints'
export * from './options'
export * from './switches'
