import { ref, toRef, watchEffect } from 'vue'
import { type Check, useChoices, useSuggestion } from '#blocks/form'
import { alert, useView } from '#platform'
import { alertFailed, app, lookup, type PickerEntry, updateSettings, useNeed } from '#requests'

declare module '#platform' {
  interface Answers {
    /** A pen has been added. */
    set_lanshe_list(): unknown
  }
}

export interface PenEntry extends PickerEntry {
  name: string
  zone: string
  stock: number
}

/** The pens of the farm, and those that a record concerns. */
export type Pens = ReturnType<typeof usePens>

/**
 * Fills the record's `colony_guid`. Most records concern animals that are there: an empty pen can't be chosen, and a farm
 * without any leaves the form. Others may name any pen, `evenEmpty`. The only one is chosen at once; which of many it was,
 * the user says himself, unless the form `takesFirst`. The keys of `several` pens are joined by commas.
 */
export function usePens(
  record: { colony_guid: string; saved?: boolean },
  { evenEmpty = false, several = false, takesFirst = false } = {},
) {
  const view = useView()
  const none = ref(false)

  const choices = useChoices(async ask => {
    const pens = await ask(app.GetListColony, [], { ...lookup, failed: alertFailed })
    if (!pens) return undefined
    updateSettings('lanshe_list', pens)
    none.value = !pens.length
    const entries = pens.map(asEntry).map(pen => ({ ...pen, disabled: !evenEmpty && pen.stock <= 0 }))
    // What is still owed for a record that the server has can go out.
    if (!evenEmpty && entries.every(({ disabled }) => disabled))
      void alert(NO_STOCK).then(() => record.saved || view.close())
    return entries
  })
  useNeed(choices)
  view.functions({ set_lanshe_list: choices.reload })

  const offered = (): PenEntry[] => choices.entries.filter(({ disabled }) => !disabled)
  const ticked = (): PenEntry[] => offered().filter(({ value }) => record.colony_guid.split(',').includes(value))
  const chosen = (): PenEntry | undefined => ticked()[0]

  useSuggestion(choices, toRef(record, 'colony_guid'), () =>
    takesFirst || offered().length === 1 ? offered()[0] : undefined,
  )

  // A draft may name pens that have been emptied or deleted since. The record keeps only those that the user sees.
  watchEffect(() => {
    const keys = ticked().map(({ value }) => value)
    if (keys.length) record.colony_guid = keys.join()
  })

  /** Stands first among the checks of a form. */
  const isChosen: Check = [() => !chosen(), '圈舍号不允许为空']

  return {
    choices,
    /** The record may concern several pens: all that are ticked. */
    several,
    ticked,
    chosen,
    /** How many animals stand in the chosen pens. */
    stock: (): number => ticked().reduce((sum, { stock }) => sum + stock, 0),
    /** The server has answered, and the farm has no pen at all. */
    none,
    isChosen,
    choose(colony_guid: string): void {
      record.colony_guid = colony_guid
    },
  }
}

const NO_STOCK = '没有有存栏的圈舍，请先进行生产录入'

function asEntry({ colony_guid, colony_name, colony_area, cunlan_num }: app.Pen): PenEntry {
  const stock = Number(cunlan_num) || 0
  return { value: colony_guid, text: `${colony_name} (存栏${stock}头/只)`, name: colony_name, zone: colony_area, stock }
}
