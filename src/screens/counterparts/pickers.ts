import { picker } from '#blocks/pickers'
import type { Answers, View } from '#platform'

declare module '#platform' {
  interface Answers {
    setyzh(cp_guid: string, cp_name: string): unknown
  }
}

/** One of the farms that the working area supervises. */
export const pickCounterpart = (view: View, heard: Answers['setyzh']): Promise<unknown> =>
  picker('pages/cp_list_main', 'setyzh')(view, { data_title: 'yzhxz' }, heard)
