import { reactive, toRef } from 'vue'
import { areaIdOf, type Choices, pathOf, useChoices, useDraft, useSuggestion, useUnsent } from '#blocks/form'
import { usePosition } from '#blocks/phone'
import { useRecord } from '#blocks/record'
import { network, useView } from '#platform'
import {
  type Ask,
  alertFailed,
  app,
  app_sy,
  areaLookup,
  asText,
  getState,
  loadOrClose,
  lookup,
  type PickerEntry,
  pick,
  updateSettings,
} from '#requests'
import { deepestOf, emptyTexts, firstOf, fromServer, HIDEABLE, newRecord, pairOf, type Text } from './record'
import { type Shown, shownFor } from './typeRules'
import type { Variant } from './variant'

export type Filing = ReturnType<typeof useFiling>

const NONE: Choices = { entries: [] }
const NOTHING: Shown = { farm: false, kind: false }

/** The state of an open filing form: its record, from the server or the draft, its lists, and the rows that it shows. */
export function useFiling(variant: Variant, cp_guid: string) {
  const view = useView()
  const record = reactive({ ...newRecord(), ...variant.preset })
  const shown = reactive({ ...NOTHING })
  const position = usePosition()

  const isDrafted = !cp_guid && !!variant.draft
  const risks = useList(isDrafted, app.getRiskLevelList, 'riskLevelInfo')
  // An edit can't change it, so it goes back as it came.
  if (!cp_guid) useSuggestion(risks, toRef(record, 'risk_level'))
  const types = useList(isDrafted, app.getCpTypenotall, 'CpTypenotallInfo')
  const kinds = variant.kinds ? useList(isDrafted, variant.kinds.from) : NONE
  const towns = variant.towns ? useList(isDrafted, app.GetTownAllList, 'townfilterlistInfo') : NONE

  if (variant.preset?.cp_type_p) showRows()

  const stored = cp_guid
    ? useRecord(
        ask => readFiling(ask, cp_guid),
        found => {
          Object.assign(record, fromServer(found))
          set_locas_form_data()
        },
      )
    : undefined

  // Without a network the lists close the form, and the question about the draft would stand over the menu.
  const place = cp_guid || !network.connected ? undefined : variant.draft
  const draft = variant.draft
    ? useDraft(place, record, {
        // What stands there may have been left by another form.
        sparing: typeof place === 'object',
        about: ({ cp_name, cp_full_name }) => (cp_name || cp_full_name ? `名称：${cp_name || cp_full_name}` : ''),
        restored() {
          if (typeof place === 'object') place.takeUp()
          set_locas_form_data()
        },
        emptied: showRows,
      })
    : useUnsent(record, {
        // Whoever signs up has no account yet by which he would find it again.
        isStored: !!cp_guid || !getState().userid,
        restored: set_locas_form_data,
        emptied: showRows,
      })

  /** Brings the form in line with a record that has come from the server or the draft. */
  function set_locas_form_data(): void {
    // A draft of another form may lack what can't be entered in this one.
    if (!record.cp_type_p && variant.preset?.cp_type_p) {
      record.cp_type_p = variant.preset.cp_type_p
      record.cp_type_name_p = variant.preset.cp_type_name_p ?? ''
    }
    // Names without the area's id would pass for a chosen area, and none would be sent.
    if (!record.area_id) record.province = record.city = record.district = ''
    showRows()
  }

  function showRows(): void {
    Object.assign(shown, shownFor(firstOf(record.cp_type_p), shown))
  }

  /** Rows that another type hides are empty then. */
  function pickType(path: PickerEntry[]): void {
    if (record.cp_type_p === pairOf(path, 'value')) return
    record.cp_type_p = pairOf(path, 'value')
    record.cp_type_name_p = pairOf(path, 'text')
    showRows()
    for (const [name, empty] of Object.entries(HIDEABLE)) {
      const rows = name as keyof typeof HIDEABLE
      const isAlways = rows === 'supervised' && variant.towns
      if (!shown[rows] && !isAlways) Object.assign(record, empty)
    }
  }

  /** The name of the kind of animal, as its row shows it. */
  const kind = (): string => (variant.kinds?.withBreed ? deepestOf : firstOf)(record.anm_name_p)

  /** The same kind again keeps its breed, which not every list has. */
  function pickKind(path: PickerEntry[]): void {
    if (path.length === 1 && firstOf(record.anm_type_id_p) === String(path[0]?.value)) return
    record.anm_type_id_p = pairOf(path, 'value')
    record.anm_name_p = pairOf(path, 'text')
  }

  /** Empties the fields. Pictures and the day of building stay, and so does what an edit can't change. */
  function reset(): unknown {
    // What was sent in vain goes on waiting.
    if (draft.waits()) return draft.begin?.()
    const unseen = cp_guid ? ['doc_sn', 'risk_level', ...Object.keys(variant.lacks ?? {})] : []
    Object.assign(record, emptyTexts(), variant.preset, pick(record, 'build_date', 'area_id', ...(unseen as Text[])))
    // A draft may have been of another type, whose rows go with it. Where a type is chosen, that decides on them.
    if (variant.preset?.cp_type_p) showRows()
    // A picture that is still to be sent stays in the draft too.
    if (!record.photo_list.length) draft.clear()
  }

  const lists = { risks, types, kinds, towns }
  return { view, record, stored, draft, shown, kind, position, lists, pickType, pickKind, reset }
}

/** Not every server says more of a counterpart's area than the names that lead there. */
async function readFiling(ask: Ask, cp_guid: string): Promise<app.CounterpartFiling | undefined> {
  const found = await ask(app.GetCpinfoforForm, [cp_guid])
  // A province alone is none.
  if (!found?.city || found.area_id) return found
  const areas = await ask(app_sy.GetAreaTreeComboOnlySys, [], areaLookup)
  const names = [found.province, found.city, found.district].map(asText).filter(Boolean)
  const path = pathOf(areas ?? [], names)
  return areas && { ...found, area_id: path.length === names.length ? areaIdOf(path) : '' }
}

/** A list without which nothing can be filed: the form closes, if its draft brings back what was typed before that. */
function useList(
  isDrafted: boolean,
  from: typeof app.getRiskLevelList,
  keptAs?: 'riskLevelInfo' | 'CpTypenotallInfo' | 'townfilterlistInfo',
) {
  const view = useView()
  const loading = { ...lookup, failed: alertFailed }
  const policy = isDrafted ? loadOrClose(view, loading) : loading
  return useChoices(async ask => {
    const entries = await ask(from, [], policy)
    if (entries && keptAs) updateSettings(keptAs, entries)
    return entries
  })
}
