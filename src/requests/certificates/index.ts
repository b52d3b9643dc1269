export * from './arrivals'
export * from './issued'
export * from './issuing'
