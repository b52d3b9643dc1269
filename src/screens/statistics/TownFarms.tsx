import { defineComponent, ref } from 'vue'
import { Chips, Choice, type Period } from '#blocks/chart'
import { choicesOf } from '#blocks/form'
import { FigureRow, PAGE_SIZE, PagedList, usePagedList } from '#blocks/list'
import { Page } from '#blocks/page'
import { defineScreen } from '#platform'
import { app } from '#requests'

export type TownPeriod = Period & { town: string }

const COUNTED = {
  养殖档案: { operation: app.GetFarmdocSumDetail, unit: '份' },
  检疫申报: { operation: app.GetSbSumDetail, unit: '单' },
}
type Counted = keyof typeof COUNTED
const { entries } = choicesOf(...Object.keys(COUNTED))

/** The farms of a town, with what each recorded or declared in a period. */
export default defineScreen<TownPeriod>(view => {
  const { town, start, end } = view.extras
  const counted = ref<Counted>('养殖档案')
  return () => (
    <Page title={town}>
      <FarmCounts key={counted.value} counted={counted.value} of={view.extras}>
        <Choice>
          <Chips
            label="统计内容"
            entries={entries}
            chosen={counted.value}
            columns={2}
            onChoose={value => {
              counted.value = value as Counted
            }}
          />
          <span>{`${start} 至 ${end}`}</span>
        </Choice>
      </FarmCounts>
    </Page>
  )
})

const FarmCounts = defineComponent(
  (props: { counted: Counted; of: TownPeriod }, { slots }) => {
    const { operation, unit } = COUNTED[props.counted]
    const { town, start, end } = props.of
    const list = usePagedList({
      load: (ask, page) => ask(operation, [PAGE_SIZE, page, town, '', start, end]),
      rows: farms => farms,
    })
    return () => (
      <PagedList
        list={list}
        row={({ cp_guid, cp_name, cnt }) => <FigureRow key={cp_guid} title={cp_name}>{`${cnt} ${unit}`}</FigureRow>}
        v-slots={{ head: slots.default }}
      />
    )
  },
  { props: ['counted', 'of'] },
)
