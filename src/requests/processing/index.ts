export * from './inspection'
export * from './steps'
