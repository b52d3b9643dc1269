import { Bars, ChartCard, periodScreen, plotOf } from '#blocks/chart'
import type { Screen } from '#platform'
import { app } from '#requests'

/** One bar for each name. */
const ranking = (title: string, heading: string, operation: typeof app.getchart1, unit?: string): Screen =>
  periodScreen({
    title,
    async load(ask, { start, end }) {
      const figures = await ask(operation, [start, end])
      return figures && plotOf({ [heading]: figures })
    },
    draw: plot => (
      <ChartCard heading={heading} empty={!plot.names.length}>
        <Bars label={heading} plot={plot} unit={unit} />
      </ChartCard>
    ),
  })

export const applications = ranking('检疫申请乡镇分布图', '检疫申请量（单）', app.getchart1)
export const checks = ranking('检查完成量乡镇分布图', '检查完成量（次）', app.getchart5)
export const people = ranking('任务进度完成前10', '完成任务数（个）', app.getchart2)
export const towns = ranking('乡镇任务完成率前10', '任务完成率', app.getchart4, '%')
