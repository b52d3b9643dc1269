import { minuteOf } from '#blocks/dates'
import { Ends, type ListFunctions, ListPage, PAGE_SIZE, Row, TONES, usePagedList } from '#blocks/list'
import { defineScreen, type Link, link } from '#platform'
import { app, codeOf, getState, hasPrivilege } from '#requests'
import { hasChecked } from '../workItems/signers'

const REVIEWED = { text: '已督查', colour: TONES.green }
const WAITING = { text: '未督查', colour: TONES.amber }

/**
 * The inspections of a counterpart, by default the user's own. One that waits for its review opens for that, if the user may
 * review and hasn't made it himself.
 */
export default defineScreen<{ data_id?: string | null }, ListFunctions>(view => {
  const { cp_guid } = getState()
  const list = usePagedList({
    load: (ask, page) => ask(app.GetCpTaizhang, [view.extras.data_id ?? cp_guid, PAGE_SIZE, page]),
    rows: reply => reply.rows,
    total: reply => reply.total,
  })

  function detailOf({ task_guid, task_work_guid, check_table_id, ranked, check_usernames }: app.LedgerRow): Link {
    const done = { work_type: 1, check_state: 1, is_last: 0 }
    const opening = { extras: { task_table_info: { task_guid, task_work_guid, check_table_id, ...done } } }
    return codeOf(ranked) !== 1 && hasPrivilege('record_inspect') && !hasChecked(check_usernames)
      ? link('pages/richang_form_detail_dchc', opening)
      : link('pages/richang_form_detail2', opening)
  }

  const row = (one: app.LedgerRow) => (
    <Row
      title={one.cp_name}
      what={one.check_table_name}
      state={codeOf(one.ranked) === 1 ? REVIEWED : WAITING}
      onOpen={detailOf(one)}
    >
      <Ends left={one.check_usernames} right={minuteOf(one.check_date.replace('T', ' '))} />
    </Row>
  )

  return () => <ListPage list={list} unit="条" row={row} empty="暂无检查记录" />
})
