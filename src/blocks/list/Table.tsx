import { defineComponent, ref, type SetupContext, type VNodeChild } from 'vue'
import './table.css'

export interface Column<Row> {
  label: string
  of: (row: Row) => VNodeChild
  /** A tap on the heading puts the rows of the page in order. */
  sorts?: boolean
}

export interface TableProps<Row> {
  rows: Row[]
  /** There are none, and none are on their way. */
  empty?: boolean
  /** A first column counts the rows. */
  numbered?: boolean
  /** How many stand on the pages before. */
  before?: number
  columns: Column<Row>[]
  /** Lines below the rows, such as sums: one cell for each column. */
  below?: VNodeChild[][]
  open?: (row: Row) => void
}

/** Rows under their headings; what is too wide for the phone is pushed sideways. Its children stand below it. */
export const Table = defineComponent(
  <Row,>(props: TableProps<Row>, { slots }: SetupContext) => {
    const sorted = ref<{ label: string; downwards: boolean }>()

    function sort({ label }: Column<Row>): void {
      const { value } = sorted
      if (value?.label !== label) sorted.value = { label, downwards: false }
      else sorted.value = value.downwards ? undefined : { label, downwards: true }
    }

    function inOrder(): Row[] {
      const column = props.columns.find(({ label }) => label === sorted.value?.label)
      if (!column) return props.rows
      const rows = [...props.rows].sort((one, other) => compare(column.of(one), column.of(other)))
      return sorted.value?.downwards ? rows.reverse() : rows
    }

    const heading = (column: Column<Row>) => {
      if (!column.sorts) return <th>{column.label}</th>
      const order = sorted.value?.label === column.label && (sorted.value.downwards ? 'descending' : 'ascending')
      return (
        <th aria-sort={order || 'none'}>
          <button type="button" onClick={() => sort(column)}>
            {column.label}
          </button>
        </th>
      )
    }

    return () => (
      <div class="card table">
        <div class="table-rows" tabindex={0}>
          <table>
            <thead>
              <tr>
                {props.numbered && <th>序号</th>}
                {props.columns.map(heading)}
              </tr>
            </thead>
            <tbody>
              {inOrder().map((row, place) => (
                <tr onClick={() => props.open?.(row)}>
                  {props.numbered && <td>{(props.before ?? 0) + place + 1}</td>}
                  {props.columns.map(column => cell(column.of(row)))}
                </tr>
              ))}
              {props.empty && (
                <tr>
                  <td class="table-empty" colspan={props.columns.length + Number(!!props.numbered)}>
                    暂无数据
                  </td>
                </tr>
              )}
            </tbody>
            <tfoot>
              {props.below?.map(cells => (
                <tr>
                  {cells.map(cell => (
                    <td>{cell}</td>
                  ))}
                </tr>
              ))}
            </tfoot>
          </table>
        </div>
        {slots.default?.()}
      </div>
    )
  },
  { props: ['rows', 'empty', 'numbered', 'before', 'columns', 'below', 'open'] },
)

const NAME = /\p{sc=Han}{5}/u
/** A figure with its unit, such as 2000公斤. */
const AMOUNT = /^[\d.]+\p{sc=Han}{1,2}$/u

const DAY = /^\d{4}-\d\d-\d\d/

function cell(value: VNodeChild) {
  const text = String(value)
  const kinds = { 'table-name': NAME.test(text), 'table-amount': AMOUNT.test(text), 'table-day': DAY.test(text) }
  return <td class={kinds}>{value}</td>
}

const compare = (one: unknown, other: unknown): number =>
  String(one ?? '').localeCompare(String(other ?? ''), 'zh-CN', { numeric: true })
