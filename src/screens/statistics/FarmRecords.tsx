import { Cell, CellGroup } from 'vant'
import { Bars, ChartCard, periodScreen } from '#blocks/chart'
import { app } from '#requests'
import type { TownPeriod } from './TownFarms'

/** How many records the farms of each town kept; a town opens its farms. */
export default periodScreen({
  async load(ask, { start, end }) {
    const towns = await ask(app.GetFarmdocSum, [start, end])
    const names = towns?.map(({ town }) => town)
    return (
      towns &&
      names && { towns, plot: { names, series: [{ name: '养殖档案', values: towns.map(row => row.farmdoc_num) }] } }
    )
  },
  draw: ({ towns, plot }, { start, end }, view) => [
    <ChartCard heading="养殖档案（份）" empty={!towns.length}>
      <Bars label="养殖档案" plot={plot} />
    </ChartCard>,
    towns.length > 0 && (
      <CellGroup inset>
        {towns.map(({ town, farm_num, farmdoc_num }) => (
          <Cell
            title={town}
            value={`${farm_num} 家养殖场 · ${farmdoc_num} 份`}
            isLink
            onClick={() => view.open('pages/yzda_tj_town', { extras: { town, start, end } satisfies TownPeriod })}
          />
        ))}
      </CellGroup>
    ),
  ],
})
