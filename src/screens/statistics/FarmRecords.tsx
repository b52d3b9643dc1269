import { Cell, CellGroup } from 'vant'
import { Bars, ChartCard, periodScreen, plotOfRows } from '#blocks/chart'
import { app } from '#requests'
import type { TownPeriod } from './TownFarms'

/** How many records the farms of each town kept; a town opens its farms. */
export default periodScreen({
  load: (ask, { start, end }) => ask(app.GetFarmdocSum, [start, end]),
  draw: (towns, { start, end }, view) => [
    <ChartCard heading="养殖档案（份）" empty={!towns.length}>
      <Bars label="养殖档案" plot={plotOfRows(towns, 'town', { 养殖档案: 'farmdoc_num' })} />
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
