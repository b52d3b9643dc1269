import { onMounted, shallowReactive } from 'vue'
import type { Option, PickerEntry } from '#requests'
import { app, lookup, updateSettings, useNewestAsk } from '#requests'

/** What a field offers. It is fetched when the form opens, and again by whoever needs it when that failed. */
export interface Choices {
  entries: PickerEntry[]
  /** They were asked for and didn't come. */
  missing?: boolean
  load: () => Promise<PickerEntry[]>
}

export function useChoices(fetch: () => Promise<PickerEntry[] | undefined>): Choices {
  let loading: Promise<PickerEntry[]> | undefined
  const choices: Choices = shallowReactive<Choices>({
    entries: [],
    load() {
      loading ??= fetch().then(found => {
        loading = undefined
        choices.entries = found ?? choices.entries
        choices.missing = !found && !choices.entries.length
        return choices.entries
      })
      return loading
    },
  })
  onMounted(choices.load)
  return choices
}

/** One of the server's numbered option lists. */
export function useOptions(list: number): Choices {
  const ask = useNewestAsk()
  return useChoices(async () => {
    const options = await ask(app.GetOption, [list], lookup)
    if (options) updateSettings(`Option${list}`, options)
    return options && asEntries(options)
  })
}

export const asEntries = (options: Option[]): PickerEntry[] =>
  options.map(({ pname }) => ({ value: pname, text: pname }))
