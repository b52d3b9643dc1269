import { Button } from 'vant'
import { reactive, ref } from 'vue'
import { PickField, useChoices } from '#blocks/form'
import { type Column, PagedTable, PeriodFilter, type TableFunctions, usePagedTable } from '#blocks/list'
import { Page } from '#blocks/page'
import { defineScreen, type Screen, storage } from '#platform'
import { type Ask, app_fyym, awaited, type PickerEntry, useAsk } from '#requests'
import { pageSum } from './pageSum'
import './ledger.css'

type Period = [begindate: string, enddate: string, anm_type_id: string]

interface Source<X> {
  load: (ask: Ask, holder: X, page: number, period: Period) => Promise<app_fyym.Ledger | undefined>
  /** The screen that shows one record. */
  record: `pages/mianyi_form_detail(fyy)_${'info' | 'jysb'}`
}

const COLUMNS: Column<app_fyym.LedgerRow>[] = [
  { label: '日期', of: row => row.my_date },
  { label: '畜种', of: row => row.anm_type, sorts: true },
  { label: '免疫数量', of: row => row.anm_qty },
  { label: '疫苗头份', of: row => row.ym_qty },
]

const ANY: PickerEntry = { value: '', text: '不限' }

/** The immunisations of one holder of animals. */
export const ledger = <X extends object>({ load, record }: Source<X>): Screen<X, TableFunctions> =>
  defineScreen<X, TableFunctions>(view => {
    const ask = useAsk()
    const title = ref('')
    const sums = ref<(string | number)[]>([0, 0])
    const kinds = useChoices(async () => {
      const reply = await ask(app_fyym.GetAnmType, [], awaited)
      const found = reply?.resultTable[0]?.filter(({ anm_type_id }) => anm_type_id)
      return found && [ANY, ...found.map(({ anm_type_id, anm_type }) => ({ value: anm_type_id, text: anm_type }))]
    })
    const filter = reactive({ from: '', to: '', kind: ANY.text })
    const kindId = (): string => kinds.entries.find(({ text }) => text === filter.kind)?.value ?? ''

    // The pages belong to what was asked last, whatever has been chosen since.
    let asked: Period = ['', '', '']

    const table = usePagedTable({
      load: (ask, page) => load(ask, view.extras, page, asked),
      rows: reply => reply.data ?? [],
      pages: reply => reply.PageCount,
      loaded(reply: app_fyym.Ledger) {
        sums.value = [reply.anm_qty_sum, reply.ym_qty_sum]
        if (reply.data) title.value = reply.data[0] ? `${reply.data[0].cp_name}台账` : ''
      },
    })

    function find(): void {
      asked = [filter.from, filter.to, kindId()]
      void table.get_table(1)
    }

    function open(row: app_fyym.LedgerRow): void {
      storage.set('$anm_type_pick', row.anm_type)
      void view.open(record, { extras: { title: `${row.my_date} 免疫详情`, data_id: row }, reuse: true })
    }

    return () => (
      <Page>
        <PeriodFilter period={filter}>
          <PickField border={false} label="畜种" labelWidth="2em" choices={kinds} v-model={filter.kind} />
          <Button type="primary" size="small" onClick={find}>
            查询
          </Button>
        </PeriodFilter>
        <h2 class="ledger-title">{title.value}</h2>
        <PagedTable
          table={table}
          columns={COLUMNS}
          below={[
            ['本页合计', '-', ...COLUMNS.slice(2).map(({ of }) => pageSum(table.rows.map(of)))],
            ['所有合计', '-', ...sums.value],
          ]}
          open={open}
        />
      </Page>
    )
  })
