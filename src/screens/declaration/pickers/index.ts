import { picker } from '#blocks/pickers'
import type { ChosenFarm } from './FarmPicker'

declare module '#platform' {
  interface Answers {
    set_chekced(farm: ChosenFarm): unknown
    set_chekced_truckno1(slaughterhouse: { et_name: string; des_guid: string }): unknown
    set_chekced_cyd(sheet: { check_sysno: string; check_id: string }): unknown
    set_erno(tags: string[], count: number): unknown
    /** Tags and runs of tags, joined by semicolons. */
    fillErbiao(tags: string): unknown
  }
}

export const pickFarm = picker('pages/chose_cp_main', 'set_chekced')
export const pickSlaughterhouse = picker('pages/clba_chose_adr_main', 'set_chekced_truckno1')
export const pickSheet = picker('pages/chose_cyd_main', 'set_chekced_cyd')

// These two go by `earTagKind`, which is set first.
export const pickEarTags = picker('pages/chose_erbiao_list', 'set_erno')
export const editEarTags = picker('pages/qov/ernos_edit', 'fillErbiao')
