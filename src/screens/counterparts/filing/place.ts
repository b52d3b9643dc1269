import type { Place } from '#blocks/phone'
import { type app, asText } from '#requests'

/** A counterpart stays where it was filed, as a change is often made in an office. Until it has a place, it is at the phone. */
export const placeOf = (phone: Place, { longitude, latitude }: app.CounterpartFiling = {}): Place =>
  Number(longitude) && Number(latitude) ? { longitude: asText(longitude), latitude: asText(latitude) } : phone
