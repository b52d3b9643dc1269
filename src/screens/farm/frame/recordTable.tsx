import { Button } from 'vant'
import { reactive, shallowRef, type VNodeChild } from 'vue'
import { dayOf } from '#blocks/dates'
import {
  columns,
  type Headings,
  PAGE_SIZE,
  PagedTable,
  PeriodFilter,
  type TableFunctions,
  usePagedTable,
} from '#blocks/list'
import { Page, Sheet } from '#blocks/page'
import { type RecordRow, RecordRows } from '#blocks/record'
import { defineScreen, type NoExtras, type Screen, storage, type View } from '#platform'
import { type Ask, type app, asText, getState } from '#requests'
import './frame.css'

/** Whose records a table shows. Without a farm a farmer reads his own, and an official those of the whole area. */
export interface OfFarm {
  data_id?: string | null
}

interface RecordTable<Row, X> {
  /** For a table that no container hosts. */
  title?: string
  load: (ask: Ask, filter: app.RecordFilter, extras: X) => Promise<app.RecordPage<Row> | undefined>
  /** A phone has room for about five. */
  columns: Headings<Row>
  /** What a tap on a row shows beside its columns. */
  details?: Headings<Row>
  /** What stands below those lines. */
  more?: (row: Row) => VNodeChild
  /** What a tap does in place of that. */
  open?: (row: Row, view: View) => void
  /** What the farmer can do with a record of his own. */
  action?: { text: string; run: (row: Row, view: View) => void }
}

/** The columns with which nearly every table begins. */
export const DATE = { 日期: ({ date }: { date: string }) => dayOf(date) }
export const PEN = { 圈舍号: 'colony_name' } as const
const FARM = { 养殖场: 'farm_name' } as const

/** The screen for one kind of a farm's records: a period, a page of rows, and the whole record behind each. */
export const recordTable = <Row extends app.Listed, X extends object = NoExtras>(
  declared: RecordTable<Row, X>,
): Screen<X & OfFarm, TableFunctions> =>
  defineScreen<X & OfFarm, TableFunctions>(view => {
    const { title, load, details, more, open, action } = declared
    const { userType, farm_guid } = getState()
    const ownFarm = userType === 'MET' ? farm_guid : undefined
    const farm = view.extras.data_id || ownFarm || ''
    const own = columns<Row>(declared.columns)
    // Among the records of many farms the farm says more than the pen.
    const others = own.filter(({ label }) => !(label in PEN))
    const drawn = farm ? own : [...others.slice(0, 1), ...columns<Row>(FARM), ...others.slice(1)]
    const lines = columns<Row>({ ...FARM, ...declared.columns, ...details }).map(
      ({ label, of }): RecordRow<Row> => ({ label, value: of, when: row => asText(of(row)) }),
    )
    const period = reactive({ from: '', to: '' })
    const shown = shallowRef<Row>()

    const table = usePagedTable({
      load: (ask, page) =>
        load(ask, [PAGE_SIZE, page, period.from, period.to, farm, storage.get('loginfo') ?? ''], view.extras),
      rows: reply => reply.data,
      pages: reply => reply.PageCount,
    })

    function show(row?: Row): void {
      shown.value = row
    }

    function act(row: Row): void {
      show()
      action?.run(row, view)
    }

    const whole = (row: Row): VNodeChild => (
      <section class="record-sheet" aria-label="记录详情">
        <RecordRows record={row} rows={lines} />
        {more?.(row)}
        <div class="record-sheet-buttons">
          <Button onClick={() => show()}>关闭</Button>
          {action && farm === ownFarm && (
            <Button type="primary" onClick={() => act(row)}>
              {action.text}
            </Button>
          )}
        </div>
      </section>
    )

    return () => (
      <Page title={title}>
        <PeriodFilter period={period} onChange={() => table.anew()} />
        <PagedTable table={table} columns={drawn} open={(row: Row) => (open ? open(row, view) : show(row))} />
        <Sheet show={!!shown.value} onUpdate:show={() => show()}>
          {shown.value && whole(shown.value)}
        </Sheet>
      </Page>
    )
  })
