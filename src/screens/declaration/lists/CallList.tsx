/*
 * Pages through phone calls for two addresses; the address decides the server's filter, the empty
 * text and what a tap does. `usePagedList` loads and holds the rows, and `ListPage` draws them.
 */
import { Ends, type ListFunctions, ListPage, PAGE_SIZE, Row, usePagedList } from '#blocks/list'
import { dialAny } from '#blocks/phone'
import { defineScreen } from '#platform'
import { app } from '#requests'

/** What farms have declared by phone. A call that still waits opens the declaration form; in the log a tap calls back. */
export default defineScreen<{ data_title?: string; data_id?: string | null }, ListFunctions>(view => {
  // The other address, `pages/call-from-list`, gives false here and so asks for `call_record`.
  const waiting = view.address === 'pages/jy_daishenbao_list_sub'
  const list = usePagedList({
    load: (ask, page, keyword) =>
      ask(app.GetShenbaoCallRecord, [PAGE_SIZE, page, keyword, waiting ? 'wait_shenbao' : 'call_record']),
    rows: reply => reply.list,
  })

  // Hands the call over as one JSON text. A count that is null, 0 or empty becomes an empty text,
  // just where the row shows 待定 instead of a number.
  function declare({ cp_name, cp_guid, shenbao_num, record_id }: app.PhoneCall): void {
    const info = JSON.stringify({ cp_name, cp_guid, shenbao_num: shenbao_num || '', record_id })
    void view.open('pages/jy_shenbao_form2', { extras: { source: '电话申报', info } })
  }

  return () => (
    <ListPage
      list={list}
      search="养殖场名称或电话"
      empty={waiting ? '没有待申报的来电' : '没有呼叫记录'}
      row={call => (
        <Row
          key={call.record_id}
          title={call.cp_name ?? ''}
          what={`申报数量 ${call.shenbao_num || '待定'}`}
          state={{ text: call.state_name }}
          onOpen={() => (waiting ? declare(call) : call.telno && dialAny(call.telno))}
        >
          <Ends left={call.telno} right={call.call_time} />
        </Row>
      )}
    />
  )
})
