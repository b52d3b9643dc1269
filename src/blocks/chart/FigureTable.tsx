import type { FunctionalComponent } from 'vue'
import type { Plot } from './plot'
import '../list/table.css'
import './chart.css'

/** The figures of a plot to read: a line for each name, and their sums. */
export const FigureTable: FunctionalComponent<{ heading: string; plot: Plot }> = ({ heading, plot }) => (
  <div class="card table figure-table">
    <div class="table-rows" tabindex={0}>
      <table>
        <thead>
          <tr>
            <th>{heading}</th>
            {plot.series.map(({ name }) => (
              <th>{name}</th>
            ))}
          </tr>
        </thead>
        <tbody>
          {plot.names.map((name, place) => (
            <tr>
              <td>
                <span class="figure-name">{name}</span>
              </td>
              {plot.series.map(({ values }) => (
                <td>{values[place]}</td>
              ))}
            </tr>
          ))}
        </tbody>
        <tfoot>
          <tr>
            <td>合计</td>
            {plot.series.map(({ values }) => (
              <td>{sum(values)}</td>
            ))}
          </tr>
        </tfoot>
      </table>
    </div>
  </div>
)

/** Without the trace that adding decimals leaves. */
const sum = (values: number[]): number => Number(values.reduce((all, value) => all + Number(value), 0).toFixed(2))
