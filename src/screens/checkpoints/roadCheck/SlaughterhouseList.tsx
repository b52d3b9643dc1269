import { reactive } from 'vue'
import { ChoiceField } from '#blocks/form'
import { AreaFilter, ListFilter, type ListFunctions, ListPage, PAGE_SIZE } from '#blocks/list'
import { callIn, defineScreen, type NoExtras } from '#platform'
import { tzapp } from '#requests'
import { CATEGORY_COLOURS, PlantRow } from '#subjects/slaughter'
import { useRegistry } from '../useRegistry'

const categories = {
  entries: [{ value: '', text: '全部' }, ...[...CATEGORY_COLOURS.keys()].map(value => ({ value, text: `${value}类` }))],
}

/** Chooses the slaughterhouse to which a transport goes, in any part of the country. */
export default defineScreen<NoExtras, ListFunctions>(view => {
  const filter = reactive({ tzcleibie: '' })
  const plants = useRegistry((ask, page, keyword, area) =>
    ask(tzapp.GetCpTuzaichangListOption, [PAGE_SIZE, page, area, keyword, filter.tzcleibie]),
  )

  function choose({ cp_name, cp_guid }: tzapp.Slaughterhouse): void {
    callIn(view.parent?.opener, 'getdaodaguid', cp_name, cp_guid)
    view.parent?.close()
  }

  const row = (plant: tzapp.Slaughterhouse) => <PlantRow key={plant.cp_guid} plant={plant} open={() => choose(plant)} />

  const tools = () => [
    <AreaFilter tree={ask => ask(tzapp.GetAreaTreeCombo_self, [])} onChoose={plants.setAreaid} />,
    <ListFilter
      search="输入屠宰场名称"
      values={filter}
      fields={draft => (
        <ChoiceField v-model={draft.tzcleibie} label="屠宰场类别" labelAlign="top" choices={categories} />
      )}
      onFind={plants.find}
    />,
  ]

  return () => <ListPage list={plants} unit="家" row={row} v-slots={{ tools }} />
})
