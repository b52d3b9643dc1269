import type { FunctionalComponent } from 'vue'
import { Chart, type Drawing } from './Chart'
import type { Plot } from './plot'

/** How figures change from one name to the next; a touch tells those of a moment. */
export const Lines: FunctionalComponent<{ label: string; plot: Plot; tools?: Drawing['toolbox']; height?: number }> = ({
  label,
  plot: { names, series },
  tools,
  height = 280,
}) => (
  <Chart
    label={label}
    height={height}
    drawing={{
      grid: { left: 0, right: 20, top: series.length > 1 || tools ? 44 : 12, bottom: 0 },
      legend: { show: series.length > 1, top: 0, left: 0, right: tools ? 44 : undefined, itemGap: 20 },
      ...(tools && { toolbox: tools }),
      tooltip: { trigger: 'axis' },
      xAxis: { type: 'category', data: names, boundaryGap: false },
      yAxis: { type: 'value', minInterval: series.some(({ values }) => values.some(value => value % 1)) ? 0 : 1 },
      series: series.map(({ name, values, colour }) => ({
        type: 'line',
        name,
        data: values,
        color: colour,
        symbolSize: 7,
        lineStyle: { width: 3 },
        // In WebKit a line that appears little by little stays half drawn.
        animation: false,
      })),
    }}
  />
)
