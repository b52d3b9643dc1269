import { ref, watch } from 'vue'
import { Bars, ChartCard, Choice, FigureArea, FigureTable, plotOfRows, useFigures } from '#blocks/chart'
import { PickField, useChoices } from '#blocks/form'
import { Page } from '#blocks/page'
import { defineScreen } from '#platform'
import { app, type PickerEntry, useAsk } from '#requests'

/** How many animals of a kind the farms of each town keep. */
export const farmStock = (title?: string) =>
  defineScreen(() => {
    const ask = useAsk()
    const kinds = useChoices(async () =>
      (await ask(app.GetAnmtypeList, []))?.map(({ value, text }) => ({ value, text })),
    )
    const kind = ref('')
    const figures = useFigures(async (ask, { value }: PickerEntry) => {
      const towns = await ask(app.GetCunlanSumList, [value])
      return towns && plotOfRows(towns, 'town', { 存栏: 'cunlan', 养殖场: 'farm_num' })
    })
    watch(
      () => kinds.entries,
      ([first]) => {
        kind.value ||= first?.text ?? ''
      },
    )
    watch(kind, () => {
      const chosen = kinds.entries.find(({ text }) => text === kind.value)
      if (chosen) void figures.query(chosen)
    })
    return () => (
      <Page title={title}>
        <Choice>
          <PickField label="动物种类" border={false} choices={kinds} v-model={kind.value} placeholder="请选择" />
        </Choice>
        <FigureArea
          figures={figures}
          draw={({ names, series }, { text }) => [
            <ChartCard heading={`${text}存栏`} empty={!names.length}>
              <Bars label={`${text}存栏`} plot={{ names, series: series.slice(0, 1) }} />
            </ChartCard>,
            names.length > 0 && <FigureTable heading="乡镇" plot={{ names, series }} />,
          ]}
        />
      </Page>
    )
  })
