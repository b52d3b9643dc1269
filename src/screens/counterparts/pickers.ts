import { picker } from '#blocks/pickers'
import type { Answers, View } from '#platform'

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
    setyzh(cp_guid: string, cp_name: string): unknown
    set_chose_user(official: ChosenOfficial): unknown
    set_chekced_hz(enterprise: { check_name: string; check_hzidcard: string }): unknown
  }
}

/** One of the farms that the working area supervises. */
export const pickCounterpart = (view: View, heard: Answers['setyzh']): Promise<unknown> =>
  picker('pages/cp_list_main', 'setyzh')(view, { data_title: 'yzhxz' }, heard)

export const pickOfficial = picker('pages/chose_jdy_main', 'set_chose_user')

export const pickEnterprise = picker('pages/chose_jyqy_main', 'set_chekced_hz')
