import { reactive } from 'vue'
import { type Choices, useChoices, useDraft } from '#blocks/form'
import { usePosition } from '#blocks/phone'
import { useRecord } from '#blocks/record'
import { network, useView } from '#platform'
import { alertFailed, app, loadOrClose, lookup, type PickerEntry, updateSettings } from '#requests'
import { deepestOf, emptyTexts, firstOf, fromServer, newRecord, pairOf } from './record'
import { type Shown, shownOnFill, shownOnPick } from './typeRules'
import type { Variant } from './variant'

export type Filing = ReturnType<typeof useFiling>

const NONE: Choices = { entries: [] }

/** The state of an open filing form: its record, from the server or the draft, its lists, and the rows that it shows. */
export function useFiling(variant: Variant, cp_guid: string) {
  const view = useView()
  const record = reactive({ ...newRecord(), ...variant.preset })
  const shown = reactive<Shown>({ farm: false, kind: false })
  /** The name of the kind of animal, as its row shows it. */
  const kind = reactive({ text: '' })
  const position = usePosition(1)

  const isDrafted = !cp_guid && !!variant.draft
  const risks = useList(isDrafted, app.getRiskLevelList, 'riskLevelInfo')
  const types = useList(isDrafted, app.getCpTypenotall, 'CpTypenotallInfo')
  const kinds = variant.kinds ? useList(isDrafted, variant.kinds.from) : NONE
  const towns = variant.towns ? useList(isDrafted, app.GetTownAllList, 'townfilterlistInfo') : NONE

  const stored = cp_guid
    ? useRecord(
        ask => ask(app.GetCpinfoforForm, [cp_guid]),
        found => {
          Object.assign(record, fromServer(found))
          set_locas_form_data()
        },
      )
    : undefined

  // Without a network the lists close the form, and the question about the draft would stand over the menu.
  const place = cp_guid || !network.connected ? undefined : variant.draft
  const draft = useDraft(place, record, {
    sparing: variant.sparesDraft,
    telling: ({ cp_name, cp_full_name }) => (cp_name || cp_full_name ? `名称：${cp_name || cp_full_name}\n` : ''),
    restored() {
      if (typeof place === 'object') place.takeUp()
      set_locas_form_data()
    },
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
    nameKind()
    show(shownOnFill(firstOf(record.cp_type_p), shown))
  }

  function show(rows: Shown): void {
    Object.assign(shown, rows)
    if (!rows.kind) kind.text = ''
  }

  function nameKind(): void {
    kind.text = (variant.kinds?.withBreed ? deepestOf : firstOf)(record.anm_name_p)
  }

  function pickType(path: PickerEntry[]): void {
    record.cp_type_p = pairOf(path, 'value')
    record.cp_type_name_p = pairOf(path, 'text')
    const { farm, kind } = shown
    show(shownOnPick(firstOf(record.cp_type_p), shown))
    // Nobody sees what a hidden row held, and it comes back empty.
    if (!shown.farm) record.sanqu = record.cp_scale = ''
    if (!shown.farm || !farm) record.enterprise = record.enterprise_name = ''
    if (!shown.kind || !kind) record.anm_type_id_p = record.anm_name_p = ''
    variant.typePicked?.(record, shown)
  }

  function pickKind(path: PickerEntry[]): void {
    record.anm_type_id_p = pairOf(path, 'value')
    record.anm_name_p = pairOf(path, 'text')
    nameKind()
  }

  /**
   * An edit can't change it, so it goes back as it came. In a new filing the first level stands until another is chosen;
   * while the list is under way, what the draft says does.
   */
  function riskLevel(): string {
    if (cp_guid) return record.risk_level
    const chosen = risks.entries.find(({ value }) => String(value) === record.risk_level) ?? risks.entries[0]
    return String(chosen?.value ?? record.risk_level)
  }

  /** Empties the fields. Pictures and the day of building stay, and so does what an edit can't change. */
  function reset(): void {
    const { build_date, area_id, doc_sn, risk_level } = record
    Object.assign(record, emptyTexts(), variant.preset, { build_date, area_id }, cp_guid && { doc_sn, risk_level })
    kind.text = ''
    // A draft may have been of another type, whose rows go with it. Where a type is chosen, that decides on them.
    if (variant.preset?.cp_type_p) show(shownOnFill(firstOf(record.cp_type_p), shown))
    // A picture that is still to be sent stays in the draft too.
    if (!record.photo_list.length) draft.clear()
  }

  const lists = { risks, types, kinds, towns }
  return { view, cp_guid, record, stored, draft, shown, kind, position, lists, pickType, pickKind, riskLevel, reset }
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
