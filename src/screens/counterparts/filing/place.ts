import type { Place } from '#blocks/phone'
import { metresBetween, yesOrNo } from '#platform'
import { type app, asText } from '#requests'

/** Up to so many metres from its place, an official counts as being at a counterpart. */
const NEAR = 2000

const distance = (one: Place, other: Place): number =>
  metresBetween([Number(one.longitude), Number(one.latitude)], [Number(other.longitude), Number(other.latitude)])

/** Whether a counterpart without a position is where the phone is, which may be an office; turning back says neither. */
export const isHere = (name?: string | null): Promise<boolean | undefined> =>
  yesOrNo(`${name || '监管对象'}尚无备案位置，手机现在是否就在该处？`, { yes: '在现场', no: '不在现场' })

/** Where a counterpart was filed, if anywhere. */
export const filedAt = ({ longitude, latitude }: app.CounterpartFiling = {}): Place => ({
  longitude: asText(longitude),
  latitude: asText(latitude),
})

/**
 * Whether a counterpart is where the phone is. It stays where it was filed: a change is often made in an office. Far from
 * there it may also have been filed at the wrong place, which only the user knows; turning back chooses neither.
 */
export async function isAtPhone(phone: Place, stored?: app.CounterpartFiling): Promise<boolean | undefined> {
  if (!stored) return true
  if (!phone.longitude) return false
  const known = filedAt(stored)
  if (!Number(known.longitude) || !Number(known.latitude)) return isHere(stored.cp_name)
  const metres = distance(phone, known)
  if (metres <= NEAR) return false
  const stays = await yesOrNo(`手机距备案位置${(metres / 1000).toFixed(1)}公里，以哪个为准？`, {
    yes: '备案位置',
    no: '手机位置',
  })
  return stays === undefined ? undefined : !stays
}
