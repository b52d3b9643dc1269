import { type ShallowRef, shallowRef, type VNodeChild, watch } from 'vue'
import { getLastMonthYestdy, today, useNextDay } from '#blocks/dates'
import { Page } from '#blocks/page'
import { defineScreen, type Screen, type View } from '#platform'
import type { Ask } from '#requests'
import { FigureArea } from './FigureArea'
import { type Month, MonthChoice, monthText } from './MonthChoice'
import { type Period, PeriodChoice, type QuickRange } from './PeriodChoice'
import { useFigures } from './useFigures'

/** What a screen lets the user choose besides the time: reactive values, and the fields that change them. */
export interface Narrowing<Values> {
  values: Values
  fields: () => VNodeChild
}

interface ChartScreen<Time, Values, Reply> {
  /** Not for one that a container hosts. */
  title?: string
  useNarrowing?: () => Narrowing<Values>
  load: (ask: Ask, choice: Time & Values) => Promise<Reply | undefined>
  draw: (reply: Reply, choice: Time & Values, view: View) => VNodeChild
}

/** The time with which a page begins. It moves on overnight, unless the user has chosen another. */
function usePreset<Time>(preset: () => Time, moved?: () => void): ShallowRef<Time> {
  let first = preset()
  const time = shallowRef(first)
  useNextDay(() => {
    if (time.value !== first) return
    first = preset()
    time.value = first
    moved?.()
  })
  return time
}

/** Figures of the days between two dates. With quick ranges the screen begins with today, otherwise with the last month. */
export const periodScreen = <Reply, Values = object>({
  title,
  ranges,
  useNarrowing,
  load,
  draw,
}: ChartScreen<Period, Values, Reply> & { ranges?: QuickRange[] }): Screen =>
  defineScreen(view => {
    const narrowing = useNarrowing?.()
    const figures = useFigures(load)
    const query = (): void => void figures.query({ ...period.value, ...(narrowing?.values as Values) })
    const period = usePreset<Period>(() => ({ start: ranges ? today() : getLastMonthYestdy(1), end: today() }), query)
    query()
    const drawAll = (reply: Reply, choice: Period & Values): VNodeChild => [
      <p class="figures-choice">{`${choice.start} 至 ${choice.end}`}</p>,
      draw(reply, choice, view),
    ]
    return () => (
      <Page title={title}>
        <PeriodChoice
          period={period.value}
          ranges={ranges}
          onChange={chosen => {
            period.value = chosen
          }}
          onQuery={query}
        >
          {narrowing?.fields()}
        </PeriodChoice>
        <FigureArea figures={figures} draw={drawAll} />
      </Page>
    )
  })

/** Figures by day of a month, or by month of a year; every change asks anew. It begins with the whole year unless told otherwise. */
export const trendScreen = <Reply, Values = object>({
  title,
  firstMonth,
  useNarrowing,
  load,
  draw,
}: ChartScreen<Month, Values, Reply> & { firstMonth?: () => number }): Screen =>
  defineScreen(view => {
    const month = usePreset<Month>(() => ({ year: new Date().getFullYear(), month: firstMonth?.() ?? 0 }))
    const narrowing = useNarrowing?.()
    const figures = useFigures(load)
    watch(() => ({ ...month.value, ...(narrowing?.values as Values) }), figures.query, { immediate: true })
    const choose = (chosen: Month): void => {
      month.value = chosen
    }
    const drawAll = (reply: Reply, choice: Month & Values): VNodeChild => [
      <p class="figures-choice">{monthText(choice)}</p>,
      draw(reply, choice, view),
    ]
    return () => (
      <Page title={title}>
        <MonthChoice month={month.value} onChange={choose}>
          {narrowing?.fields()}
        </MonthChoice>
        <FigureArea figures={figures} draw={drawAll} />
      </Page>
    )
  })
