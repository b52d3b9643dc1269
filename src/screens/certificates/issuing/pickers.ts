/*
 * Binds three picking screens to the answer names under which they report back, and types the two
 * answers that bring lists of stops.
 */
import { picker } from '#blocks/pickers'
import type { Stop } from './issuing'

declare module '#platform' {
  interface Answers {
    set_chekced_gljcz(checkpoints: Stop[]): unknown
    set_chekced_zdtd(passages: Stop[]): unknown
  }
}

export const scanCertificate = picker('pages/hege_scan', 'writeHegeNo')
export const pickCheckpoints = picker('pages/chose_gljcz_main', 'set_chekced_gljcz')
export const pickPassages = picker('pages/chose_zdtd_main', 'set_chekced_zdtd')
