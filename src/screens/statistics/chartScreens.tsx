import { Empty } from 'vant'
import { type FunctionalComponent, shallowRef, type VNodeChild } from 'vue'
import { FigureArea, type Month, MonthChoice, type Period, PeriodChoice, useFigures } from '#blocks/chart'
import { getLastMonthYestdy, today } from '#blocks/dates'
import { Page } from '#blocks/page'
import { defineScreen, type Screen, type View } from '#platform'
import type { Ask } from '#requests'
import { RANGES } from './ranges'

interface ChartScreen<Choice, Reply> {
  /** Not for one that a container hosts. */
  title?: string
  load: (ask: Ask, choice: Choice) => Promise<Reply | undefined>
  draw: (reply: Reply, choice: Choice, view: View) => VNodeChild
}

/** Figures of the days between two dates. With quick ranges the screen begins with today, otherwise with the last month. */
export const periodScreen = <Reply,>({
  title,
  quick,
  load,
  draw,
}: ChartScreen<Period, Reply> & { quick?: boolean }): Screen =>
  defineScreen(view => {
    const period = shallowRef<Period>({ start: quick ? today() : getLastMonthYestdy(1), end: today() })
    const figures = useFigures(load)
    const query = (): void => void figures.query({ ...period.value })
    query()
    const drawAll = (reply: Reply, choice: Period): VNodeChild => [
      <p class="figures-choice">{`${choice.start} 至 ${choice.end}`}</p>,
      draw(reply, choice, view),
    ]
    return () => (
      <Page title={title}>
        <PeriodChoice
          period={period.value}
          ranges={quick ? RANGES : undefined}
          onChange={chosen => {
            period.value = chosen
          }}
          onQuery={query}
        />
        <FigureArea figures={figures} draw={drawAll} />
      </Page>
    )
  })

/** Figures by day of a month, or by month of a year. */
export const trendScreen = <Reply,>({ title, load, draw }: ChartScreen<Month, Reply>): Screen =>
  defineScreen(view => {
    const month = shallowRef<Month>({ year: new Date().getFullYear(), month: 0 })
    const figures = useFigures(load)
    const choose = (chosen: Month): void => {
      month.value = chosen
      void figures.query(chosen)
    }
    choose(month.value)
    const drawAll = (reply: Reply, choice: Month): VNodeChild => [
      <p class="figures-choice">{`${choice.year}年${choice.month ? `${choice.month}月` : ''}`}</p>,
      draw(reply, choice, view),
    ]
    return () => (
      <Page title={title}>
        <MonthChoice month={month.value} onChange={choose} />
        <FigureArea figures={figures} draw={drawAll} />
      </Page>
    )
  })

/** A drawing in its card; without figures it says so. */
export const ChartCard: FunctionalComponent<{ heading: string; empty?: boolean }> = ({ heading, empty }, { slots }) => (
  <div class="card">
    <h2>{heading}</h2>
    {empty ? <Empty description="暂无数据" imageSize={80} /> : slots.default?.()}
  </div>
)
ChartCard.props = ['heading', 'empty']
