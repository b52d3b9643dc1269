import { defineComponent, shallowReactive } from 'vue'
import { type Choices, pathOf, TreeField } from '#blocks/form'
import { alert, toast } from '#platform'
import { app_sy, areaLookup, never, type PickerEntry, type Policy, useNewestAsk } from '#requests'
import { areaText, NO_OFFICIALS, NO_TOWN, townText } from './record'
import type { Filing } from './useFiling'
import type { Part } from './variant'

/** What follows when a counterpart moves to another town. */
type Moving = (filing: Filing) => void

export function askForOtherOfficials({ record }: Filing): void {
  Object.assign(record, NO_OFFICIALS)
  toast('所属乡镇发生变更，请重新选择监管员和协检员/检疫员。')
}

function townField(filing: Filing, towns: Choices, moving?: Moving, prepare?: () => unknown) {
  const { record } = filing
  function pick([town, village]: PickerEntry[]): void {
    if (!town || !village) return
    if (town.text !== record.town) moving?.(filing)
    record.town = town.text
    record.village = village.text
  }
  return (
    <TreeField
      class="filing-town"
      label="所属乡镇村组："
      placeholder="所属乡镇村组"
      required
      choices={towns}
      chosen={pathOf(towns.entries, [record.town, record.village]).at(-1)}
      modelValue={townText(record)}
      prepare={prepare}
      onPick={pick}
    />
  )
}

/** A village of the user's own area. */
export const town =
  (moving?: Moving): Part =>
  filing =>
    townField(filing, filing.lists.towns, moving)

const townLookup: Policy = {
  wait: '',
  lost: never,
  offline: () => alert('网络无连接，无法获取乡镇选项！'),
  failed: () => alert('乡镇选项请求失败！'),
}

const TownOfArea = defineComponent(
  ({ filing }: { filing: Filing }) => {
    const { record } = filing
    const ask = useNewestAsk()
    const towns = shallowReactive<Choices>({ entries: [] })

    async function load(): Promise<void> {
      const found = record.area_id ? await ask(app_sy.GetAreaTownTreeCombo, [record.area_id], townLookup) : []
      towns.entries = found ?? []
      if (found === null) townLookup.failed?.('', 200)
      else if (found?.length === 0) void alert('暂无乡镇可选')
    }

    return () => townField(filing, towns, askForOtherOfficials, load)
  },
  { props: ['filing'] },
)

/** A village of the area that was chosen in the form. */
export const townOfArea: Part = filing => <TownOfArea filing={filing} />

const Area = defineComponent(
  ({ filing, policy }: { filing: Filing; policy?: Policy }) => {
    const { record } = filing
    const ask = useNewestAsk()
    const areas = shallowReactive<Choices>({ entries: [] })

    async function getAreaCombo(): Promise<void> {
      const found = await ask(app_sy.GetAreaTreeComboOnlySys, [], { ...areaLookup, wait: '', ...policy })
      areas.entries = found ?? []
      if (found === null) areaLookup.failed?.('', 200)
    }

    /** A province alone is no area in which something could be filed. Another area has other towns and officials. */
    function pick([province, city, district]: PickerEntry[]): void {
      const area_id = String(district?.value || city?.value || '')
      if (area_id !== record.area_id) Object.assign(record, NO_TOWN)
      record.province = province?.text ?? ''
      record.city = city?.text ?? ''
      record.district = district?.text ?? ''
      record.area_id = area_id
    }

    return () => (
      <TreeField
        label="所在省："
        placeholder="所在省"
        heading="选择所在区域"
        required
        choices={areas}
        chosen={pathOf(areas.entries, [record.province, record.city, record.district]).at(-1)}
        modelValue={areaText(record)}
        prepare={getAreaCombo}
        onPick={pick}
      />
    )
  },
  { props: ['filing', 'policy'] },
)

export const area =
  (policy?: Policy): Part =>
  filing => <Area filing={filing} policy={policy} />
