import { Button } from 'vant'
import { defineComponent, ref, type SetupContext, type VNodeChild } from 'vue'
import type { TableState } from './usePagedTable'
import './table.css'

export interface Column<Row> {
  label: string
  of: (row: Row) => string | number | null | undefined
  /** A tap on the heading puts the rows of the page in order. */
  sorts?: boolean
}

interface PagedTableProps<Row> {
  table: TableState<Row>
  columns: Column<Row>[]
  /** Lines below the rows, such as sums: one cell for each column. */
  below?: VNodeChild[][]
  open?: (row: Row) => void
}

/** One page of a table, and under it the way to the others. */
export const PagedTable = defineComponent(
  <Row,>(props: PagedTableProps<Row>, _context: SetupContext) => {
    const sorted = ref<{ label: string; downwards: boolean }>()

    function sort({ label }: Column<Row>): void {
      const { value } = sorted
      if (value?.label !== label) sorted.value = { label, downwards: false }
      else sorted.value = value.downwards ? undefined : { label, downwards: true }
    }

    function inOrder(): Row[] {
      const column = props.columns.find(({ label }) => label === sorted.value?.label)
      if (!column) return props.table.rows
      const rows = props.table.rows.toSorted((one, other) => compare(column.of(one), column.of(other)))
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
        <div class="table-rows">
          <table>
            <thead>
              <tr>{props.columns.map(heading)}</tr>
            </thead>
            <tbody>
              {inOrder().map(row => (
                <tr onClick={() => props.open?.(row)}>
                  {props.columns.map(column => (
                    <td>{column.of(row)}</td>
                  ))}
                </tr>
              ))}
              {props.table.empty && (
                <tr>
                  <td class="table-empty" colspan={props.columns.length}>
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
        <Pager table={props.table} />
      </div>
    )
  },
  { props: ['table', 'columns', 'below', 'open'] },
)

/** Everything follows from the page shown and the number of pages. */
const Pager = ({ table: { page, pages, get_table } }: { table: TableState }) => {
  const to = (text: string, target: number, leads: boolean) => (
    <Button size="small" disabled={!leads} onClick={() => get_table(target)}>
      {text}
    </Button>
  )
  return (
    <nav class="table-pages" aria-label="翻页">
      {to('首页', 1, page > 1)}
      {to('上一页', page - 1, page > 1)}
      <span>
        {page}/{pages}
      </span>
      {to('下一页', page + 1, page < pages)}
      {to('末页', pages, page < pages)}
    </nav>
  )
}

const compare = (one: unknown, other: unknown): number =>
  String(one ?? '').localeCompare(String(other ?? ''), 'zh-CN', { numeric: true })
