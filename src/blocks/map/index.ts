export * from './MapView'
export { placeOf } from './places'
