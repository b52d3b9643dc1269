import { reactive } from 'vue'
import { today } from '#blocks/dates'
import { TextField } from '#blocks/form'
import { ListFilter, type ListFunctions, ListPage, PAGE_SIZE, useRecordList } from '#blocks/list'
import { defineScreen } from '#platform'
import { tzapp } from '#requests'
import { PeriodFields } from '../PeriodFields'
import { EntryRow } from './EntryRow'

/** The state that an entry of the home asks for. */
const STATUS_CODES: Record<string, string> = { jingchang_qr: '0', dai_souroujing: '1', jinchang_tuihui: '2' }

/** Entries: all, today's, those in one state, or those that the form names behind its own name as duplicates. */
export default defineScreen<{ data_title?: string | null }, ListFunctions>(view => {
  const data_title = view.extras.data_title ?? ''
  const [, named] = /^jinchang_form(.+)/.exec(data_title) ?? []
  const filter = reactive({ from: '', to: '', number: '', recorder: '', auditor: '' })

  const entries = useRecordList((ask, page, keyword) => {
    const status = STATUS_CODES[data_title] ?? ''
    const day = data_title === 'today' ? today() : ''
    const { from, to, number, recorder, auditor } = filter
    const wanted = [from, to, number, recorder, auditor] as const
    return ask(tzapp.GetjinchangList, [PAGE_SIZE, page, named, status, keyword, day, ...wanted])
  })

  const fields = (wanted: typeof filter) => [
    <PeriodFields period={wanted} />,
    <TextField v-model={wanted.number} label="检疫证号" placeholder="不限" inputmode="numeric" />,
    <TextField v-model={wanted.recorder} label="录入人" placeholder="不限" />,
    <TextField v-model={wanted.auditor} label="审核人" placeholder="不限" />,
  ]
  const tools = () => <ListFilter values={filter} fields={fields} onFind={entries.restart} />

  const open = (instore_id: string) => void view.open('tzpages/jingchang_form_detail', { extras: { instore_id } })
  const row = (entry: tzapp.EntryRow) => (
    <EntryRow key={entry._instore_guid} entry={entry} onOpen={() => open(entry._instore_guid)} />
  )

  return () => <ListPage list={entries} search="输入检疫证号、货主或来源" unit="单" row={row} v-slots={{ tools }} />
})
