import type { FunctionalComponent } from 'vue'
import { Table } from '#blocks/list'
import type { Plot } from './plot'
import './chart.css'

/** The figures of a plot to read: a line for each name, and their sums. */
export const FigureTable: FunctionalComponent<{ heading: string; plot: Plot }> = ({ heading, plot }) => {
  const { names, series } = plot
  return (
    <Table
      class="figure-table"
      rows={[...names.keys()]}
      columns={[
        { label: heading, of: place => <span class="figure-name">{names[place]}</span> },
        ...series.map(({ name, values }) => ({ label: name, of: (place: number) => values[place] })),
      ]}
      below={[['合计', ...series.map(({ values }) => sum(values))]]}
    />
  )
}

/** Without the trace that adding decimals leaves. */
const sum = (values: number[]): number => Number(values.reduce((all, value) => all + Number(value), 0).toFixed(2))
