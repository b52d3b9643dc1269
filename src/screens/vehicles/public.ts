// What other subjects may use of this one.

export { openSlaughterhouse, openTrack, openTrip, openVehicle } from './links'
export { pickVehicle } from './pickers'
