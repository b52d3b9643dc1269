import { quickGet, quickPost } from '../core/operation'
import type { StoredImmunisation } from './immunisation'

// The record view asks these of the main module, and not of the vaccinators' one.

export const GetYmDetail = quickGet<{ result: StoredImmunisation }>('AppYm/GetYmDetail').by((ym_sid: number) => ({
  ym_sid,
}))

export const Delete = quickPost('AppYm/Delete').by((ym_sid: number) => ({ ym_sid }))
