import { Button } from 'vant'
import { TextButton } from '#blocks/page'
import { Table, type TableProps } from './Table'
import type { TableState } from './usePagedTable'

type PagedTableProps<Row> = Omit<TableProps<Row>, 'rows' | 'empty' | 'before'> & {
  table: TableState<Row>
  class?: string
}

/** One page of a table, and under it the way to the others. */
export function PagedTable<Row>({ table, ...drawn }: PagedTableProps<Row>) {
  return (
    <Table {...drawn} rows={table.rows} empty={table.empty} before={table.before}>
      {table.missing ? (
        <TextButton class="table-retry" onClick={() => table.get_table(1)}>
          加载失败，点击重新加载
        </TextButton>
      ) : (
        <Pager table={table} />
      )}
    </Table>
  )
}
PagedTable.inheritAttrs = false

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
