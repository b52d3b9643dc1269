import { by, quickGet, quickPost } from '../core/operation'
import type { StoredImmunisation } from './immunisation'

// The record view asks these of the main module, and not of the vaccinators' one.

export const GetYmDetail = quickGet<(ym_sid: number) => { result: StoredImmunisation }>(
  'AppYm/GetYmDetail',
  by('ym_sid'),
)

export const Delete = quickPost<(ym_sid: number) => unknown>('AppYm/Delete', by('ym_sid'))
