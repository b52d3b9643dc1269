import { shallowReactive } from 'vue'
import { type Ask, type PickerEntry, type Policy, quietly, readingOnSite, tzapp } from '#requests'

/** For what the form can do without. */
export const optional: Policy = { ...quietly, ...readingOnSite }

const LISTS = {
  lanweiInfo: tzapp.GetLanwei,
  WhhMethod: tzapp.GetWhhMethod,
  lcqkList: tzapp.GetLCQK,
  ownerMethod: tzapp.GetOwner,
}

const asTexts = (entries: PickerEntry[] = []): PickerEntry[] =>
  entries.map(({ value, text }) => ({ value: String(value), text }))

/** An option list as it was last time, until the server has sent it anew. */
export function keptChoices(ask: Ask, name: keyof typeof LISTS) {
  const choices = shallowReactive({
    entries: asTexts(tzapp.getSettings()[name]),
    async load(): Promise<PickerEntry[]> {
      const found = await ask(LISTS[name], [], optional)
      if (found) {
        tzapp.updateSettings(name, found)
        choices.entries = asTexts(found)
      }
      return choices.entries
    },
  })
  return choices
}
