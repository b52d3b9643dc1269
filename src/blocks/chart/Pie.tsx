import type { FunctionalComponent } from 'vue'
import type { app } from '#requests'
import { Chart } from './Chart'

/** Parts of a whole, each with its name and share; a touch tells its figure, under what is `counted`. What is nothing has no slice. */
export const Pie: FunctionalComponent<{ label: string; slices: app.Figure[]; counted?: string }> = ({
  label,
  slices,
  counted,
}) => (
  <Chart
    label={label}
    height={236}
    drawing={{
      tooltip: { formatter: counted && '{a}<br/>{b} : {c} ({d}%)' },
      series: {
        type: 'pie',
        name: counted,
        data: slices.filter(({ value }) => value > 0),
        radius: '58%',
        percentPrecision: 1,
        itemStyle: { borderColor: '#fff', borderWidth: 2 },
        label: { formatter: '{b}\n{d}%', fontSize: 14, lineHeight: 19, overflow: 'break', bleedMargin: 0 },
        // Small slices next to one another have no room for their names.
        labelLayout: { hideOverlap: true },
        // Long enough that a name of two lines stays clear of the pie's top and bottom.
        labelLine: { length: 22, length2: 4 },
      },
    }}
  />
)
