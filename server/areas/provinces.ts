/*
 * Offers four provinces with ids ending in 2 to 5, clear of the 1 in `AREA.province`; a ninth name
 * would make an id one digit too long.
 */
import type { app_qov } from '#requests'
import { answer, forAnyone } from '../core'
import type { Area } from './county'

/** The provinces beyond our own. */
export const provinces: Area[] = ['北原省', '东海省', '南岭省', '西川省'].map((text, place) => ({
  value: `00000000-0000-0000-0000-00000000000${place + 2}`,
  text,
}))

answer({ 'GET /api/system/GetProviceComboToZN': forAnyone<typeof app_qov.GetProviceComboToZN>(() => provinces) })
