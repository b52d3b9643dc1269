// What other subjects may use of this one.

export { openTrack, openVehicle, toSlaughterhouse, toTrip } from './links'
export { pickVehicle } from './pickers'
