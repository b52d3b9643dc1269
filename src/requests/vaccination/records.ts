import { get, identity, post } from '../core/operation'
import type { StoredImmunisation } from './immunisation'

// The record view asks these of the main module, and not of the vaccinators' one.

export const GetYmDetail = get<(ym_sid: number) => { result: StoredImmunisation }>(
  'AppYm/GetYmDetail',
  ym_sid => ({ ...identity(), ym_sid }),
  { seconds: 10 },
)

export const Delete = post<(ym_sid: number) => unknown>('AppYm/Delete', ym_sid => ({ ...identity(), ym_sid }), {
  seconds: 10,
})
