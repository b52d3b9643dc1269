import { RecordRows } from '#blocks/record'
import { defineScreen } from '#platform'
import type { app } from '#requests'
import {
  CounterpartPage,
  type DetailFunctions,
  findingLinks,
  lines,
  officials,
  type RecordLink,
  useCounterpart,
} from '#subjects/counterparts'

const rows = [
  ...lines({ doc_sn: '定点代码', cp_full_name: '全称', contactor: '联系人', cp_scale: '设计规模' }),
  ...officials,
]

/** One slaughterhouse, as the registry has it. */
export default defineScreen<{ cp_guid?: string | null; cp_name?: string | null }, DetailFunctions>(view => {
  const plant = useCounterpart({ data_id: view.extras.cp_guid })

  const links = (record: app.Counterpart): RecordLink[] => [
    ...findingLinks(record),
    { title: '非洲猪瘟检测计划', open: () => void view.open('tzpages/cp_tuzai_detail_fzzw_plan') },
  ]
  const fields = (record: app.Counterpart) => <RecordRows record={record} rows={rows} />

  return () => <CounterpartPage title="屠宰场信息" from={plant} links={links} v-slots={{ default: fields }} />
})
