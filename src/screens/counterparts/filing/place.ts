import type { Place } from '#blocks/phone'
import { yesOrNo } from '#platform'
import { type app, asText } from '#requests'

/** Whether a counterpart without a position is where the phone is, which may be an office; turning back says neither. */
export const isHere = (name?: string | null): Promise<boolean | undefined> =>
  yesOrNo(`${name || '监管对象'}尚无备案位置，手机现在是否就在该处？`, { yes: '在现场', no: '不在现场' })

/** A counterpart stays where it was filed, as a change is often made in an office. Until it has a place, it is at the phone. */
export const placeOf = (phone: Place, { longitude, latitude }: app.CounterpartFiling = {}): Place =>
  Number(longitude) && Number(latitude) ? { longitude: asText(longitude), latitude: asText(latitude) } : phone
