import { ChartCard, FigureTable, Lines, type Month, type Plot, plotOf, trendScreen } from '#blocks/chart'
import type { Screen } from '#platform'
import type { Ask } from '#requests'
import { app } from '#requests'

const trend = (title: string, heading: string, load: (ask: Ask, month: Month) => Promise<Plot | undefined>): Screen =>
  trendScreen({
    title,
    load,
    draw: (plot, { month }) => [
      <ChartCard heading={heading} empty={!plot.names.length}>
        <Lines label={heading} plot={plot} />
      </ChartCard>,
      plot.names.length > 0 && <FigureTable heading={month ? '日期' : '月份'} plot={plot} />,
    ],
  })

export const tasks = trend('市检查/检疫任务日/月趋势图', '检查和检疫任务数', async (ask, { year, month }) => {
  const figures = await ask(app.getchart3, [year, month])
  return figures && plotOf({ 检查: figures.jc, 检疫: figures.jy })
})

export const declarations = trend('检疫申报日/月趋势图', '检疫申报数', async (ask, { year, month }) => {
  const figures = await ask(app.GetShenbaoTrend, [year, month])
  return figures && plotOf({ 检疫申报数: figures })
})
