import { ref, watch } from 'vue'
import { Bars } from '../../blocks/chart/Bars'
import { Choice } from '../../blocks/chart/Choice'
import { FigureArea } from '../../blocks/chart/FigureArea'
import { FigureTable } from '../../blocks/chart/FigureTable'
import { useFigures } from '../../blocks/chart/useFigures'
import { PickField } from '../../blocks/form/PickField'
import { useChoices } from '../../blocks/form/useChoices'
import { Page } from '../../blocks/Page'
import { defineScreen } from '../../platform'
import { GetAnmtypeList, GetCunlanSumList } from '../../requests/app'
import { useAsk } from '../../requests/ask'
import type { PickerEntry } from '../../requests/entries'
import { ChartCard } from './chartScreens'

/** How many animals of a kind the farms of each town keep. */
export const farmStock = (title?: string) =>
  defineScreen(() => {
    const ask = useAsk()
    const kinds = useChoices(async () => (await ask(GetAnmtypeList, []))?.map(({ value, text }) => ({ value, text })))
    const kind = ref('')
    const figures = useFigures(async (ask, { value }: PickerEntry) => {
      const towns = await ask(GetCunlanSumList, [value])
      return (
        towns && {
          names: towns.map(({ town }) => town),
          series: [
            { name: '存栏', values: towns.map(({ cunlan }) => cunlan) },
            { name: '养殖场', values: towns.map(({ farm_num }) => farm_num) },
          ],
        }
      )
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
