import { useChoices } from '#blocks/form'
import { awaited, getState, type PickerEntry, type Policy, quietly, readingOnSite, tzapp } from '#requests'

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
export function keptChoices(name: List) {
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

  const choices = useChoices(
    async ask => {
      const found = await ask(LISTS[name], [], { ...awaited, ...readingOnSite })
      if (found) keep(found)
      return found && asTexts(found)
    },
    undefined,
    { quietly: true },
  )
  choices.entries = asTexts(kept()[name])
  return choices
}
