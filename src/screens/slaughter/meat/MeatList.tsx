import { Button } from 'vant'
import { reactive } from 'vue'
import { minuteOf } from '#blocks/dates'
import { TextField } from '#blocks/form'
import { Ends, ListFilter, type ListFunctions, ListPage, PAGE_SIZE, Row, useRecordList } from '#blocks/list'
import { defineScreen, link } from '#platform'
import { getState, hasPrivilege, tzapp } from '#requests'
import { PeriodFields } from '../PeriodFields'

/** Meat inspections: all, or those whose meat has yet to leave the plant. */
export default defineScreen<{ data_title?: string }, ListFunctions>(view => {
  const status = view.extras.data_title === 'chuchang_do' ? '0' : ''
  const { cp_guid } = getState()
  const mayInspect = !status && cp_guid && hasPrivilege('roupin_do')
  const filter = reactive({ from: '', to: '', recorder: '' })
  const inspections = useRecordList((ask, page, keyword) =>
    ask(tzapp.GetrpList, [status, keyword, PAGE_SIZE, page, filter.from, filter.to, filter.recorder]),
  )

  const fields = (wanted: typeof filter) => [
    <PeriodFields period={wanted} />,
    <TextField v-model={wanted.recorder} label="录入人" placeholder="不限" />,
  ]
  const tools = () => <ListFilter values={filter} fields={fields} onFind={inspections.restart} />
  const footer = () =>
    mayInspect && (
      <Button type="primary" onClick={() => void view.open('tzpages/rppzjc_form')}>
        新增
      </Button>
    )

  const row = ({ quality_insepct_guid, ...inspection }: tzapp.StoredMeatInspection) => (
    <Row
      key={quality_insepct_guid}
      title={inspection.owner}
      what={`检验${inspection.inspect_num ?? 0}头，合格${inspection.qualified_num ?? 0}头`}
      onOpen={link('tzpages/rppzjc_form_detail', { extras: { quality_insepct_guid } })}
    >
      <Ends left={inspection.qcm_name} right={minuteOf(inspection.input_time)} />
    </Row>
  )

  return () => <ListPage list={inspections} search="输入货主" unit="单" row={row} v-slots={{ tools, footer }} />
})
