import { type Ref, shallowRef } from 'vue'
import { alert } from '../../platform'
import * as app from '../../requests/app'
import { useNewestAsk } from '../../requests/ask'
import type { PickerEntry } from '../../requests/entries'
import { updateSettings } from '../../requests/session'

/** One of the server's numbered option lists; a list asked for later takes the place of an earlier one. */
export function useOptions(): { entries: Ref<PickerEntry[]>; load: (list: number) => Promise<PickerEntry[]> } {
  const ask = useNewestAsk()
  const entries = shallowRef<PickerEntry[]>([])

  async function load(list: number): Promise<PickerEntry[]> {
    const options = await ask(app.GetOption, [list], { offline: () => alert('网络无连接，无法查看！') })
    if (!options) return entries.value
    updateSettings(`Option${list}`, options)
    entries.value = options.map(({ pname }) => ({ value: pname, text: pname }))
    return entries.value
  }

  return { entries, load }
}
