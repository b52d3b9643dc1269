import { shallowReactive } from 'vue'
import { type Ask, getState, type PickerEntry, type Policy, quietly, readingOnSite, tzapp, useNeed } from '#requests'

/** For what the form can do without. */
export const optional: Policy = { ...quietly, ...readingOnSite }

const LISTS = {
  lanweiInfo: tzapp.GetLanwei,
  WhhMethod: tzapp.GetWhhMethod,
  lcqkList: tzapp.GetLCQK,
  ownerMethod: tzapp.GetOwner,
}

type List = keyof typeof LISTS

const asTexts = (entries: PickerEntry[] = []): PickerEntry[] =>
  entries.map(({ value, text }) => ({ value: String(value), text }))

/** An option list as this user had it last time at this plant, until the server has sent it anew. */
export function keptChoices(ask: Ask, name: List) {
  const { userid = '', cp_guid = '' } = getState()
  const listsOf = `${userid}/${cp_guid}`

  function kept(): Partial<Record<List, PickerEntry[]>> {
    const settings = tzapp.getSettings()
    return settings.listsOf === listsOf ? settings : {}
  }

  function keep(found: PickerEntry[]): void {
    const { lanweiInfo, WhhMethod, lcqkList, ownerMethod } = kept()
    const lists = { lanweiInfo, WhhMethod, lcqkList, ownerMethod, [name]: found }
    tzapp.setSettings({ ...tzapp.getSettings(), ...lists, listsOf })
  }

  let loading: Promise<PickerEntry[]> | undefined
  async function fetch(): Promise<PickerEntry[]> {
    const found = await ask(LISTS[name], [], optional)
    loading = undefined
    if (found) {
      keep(found)
      choices.entries = asTexts(found)
    }
    choices.missing = !found && !choices.entries.length
    return choices.entries
  }

  const choices = shallowReactive({
    entries: asTexts(kept()[name]),
    missing: false,
    load(): Promise<PickerEntry[]> {
      loading ??= fetch()
      return loading
    },
  })
  // Owners can be typed.
  if (name !== 'ownerMethod')
    useNeed({
      lacks: () => !choices.entries.length && (choices.missing || loading),
      get: choices.load,
      offers: () => choices.entries.length > 0,
    })
  return choices
}
