import { Bars, ChartCard, FigureArea, FigureTable, useFigures } from '#blocks/chart'
import { Page } from '#blocks/page'
import { defineScreen } from '#platform'
import { app } from '#requests'

/** How far each town has come with its tasks. */
export default defineScreen(() => {
  const figures = useFigures(async ask => {
    const towns = await ask(app.GetScheduleList, [])
    return (
      towns && {
        names: towns.map(({ town }) => town),
        series: [
          { name: '已完成', values: towns.map(({ finishcnt }) => finishcnt), colour: '#187a41' },
          { name: '执行中', values: towns.map(({ doingcnt }) => doingcnt), colour: '#e08600' },
          { name: '未执行', values: towns.map(({ tobecnt }) => tobecnt), colour: '#c8372d' },
        ],
      }
    )
  })
  void figures.query({})
  return () => (
    <Page>
      <FigureArea
        figures={figures}
        draw={plot => [
          <ChartCard heading="任务数" empty={!plot.names.length}>
            <Bars label="任务数" plot={plot} />
          </ChartCard>,
          plot.names.length > 0 && <FigureTable heading="乡镇" plot={plot} />,
        ]}
      />
    </Page>
  )
})
