import { picker } from '#blocks/pickers'

export interface ChosenOfficial {
  /** The field that asked. */
  data_type: 'monitor1' | 'monitor2'
  checked_name: string
  checked_id: string
  checked_tel: string
  checked_certno: string
}

declare module '#platform' {
  interface Answers {
    set_chose_user(official: ChosenOfficial): unknown
    set_chekced_hz(enterprise: { check_name: string; check_hzidcard: string }): unknown
  }
}

export const pickOfficial = picker('pages/chose_jdy_main', 'set_chose_user')

export const pickEnterprise = picker('pages/chose_jyqy_main', 'set_chekced_hz')
