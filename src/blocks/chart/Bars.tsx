import type { FunctionalComponent } from 'vue'
import { Chart, type Drawing } from './Chart'
import type { Plot } from './plot'

const HEIGHT = 38
const LEGEND = 36

/** A lying bar for each name with its figure at the end; several series stand behind one another in the same bar. */
export const Bars: FunctionalComponent<{ label: string; plot: Plot; unit?: string }> = ({ label, plot, unit = '' }) => {
  const { names, series } = plot
  const several = series.length > 1
  const longest = Math.max(0, ...series.flatMap(({ values }) => values.map(value => `${value}${unit}`.length)))
  const top = several ? LEGEND : 0
  const drawing: Drawing = {
    grid: { left: 0, right: several ? 4 : 10 + 10 * longest, top, bottom: 0 },
    legend: { show: several, top: 0, left: 0, itemWidth: 14, itemGap: 12 },
    tooltip: { show: several, trigger: 'axis', axisPointer: { type: 'shadow' } },
    xAxis: { type: 'value', show: false },
    yAxis: {
      type: 'category',
      data: names,
      inverse: true,
      axisLine: { show: false },
      axisLabel: { interval: 0, lineHeight: 17, formatter: inTwoLines },
    },
    series: series.map(({ name, values, colour }) => ({
      type: 'bar',
      name,
      data: values,
      stack: several ? 'all' : undefined,
      silent: !several,
      itemStyle: { color: colour, borderRadius: several ? 0 : 4 },
      barWidth: 20,
      label: { show: !several, position: 'right', fontSize: 15, fontWeight: 600, formatter: `{c}${unit}` },
    })),
  }
  return <Chart label={label} drawing={drawing} height={top + names.length * HEIGHT} />
}
/** Eight characters in each; there is no room for a third. */
const inTwoLines = (name: string): string =>
  (name.length > 16 ? `${name.slice(0, 15)}…` : name).replace(/^.{8}(?=.)/, '$&\n')
