import { Ends, type ListFunctions, ListPage, Row, usePagedList } from '#blocks/list'
import { defineScreen, link } from '#platform'
import { LOGGED_OUT_SHORT, tzapp } from '#requests'

const size = 10

/** The disinfections of slaughterhouses; the entry that opened the list tells the server which of them. */
export default defineScreen<{ data_title?: string | null }, ListFunctions>(view => {
  const disinfections = usePagedList({
    load: (ask, page) => ask(tzapp.getListXD, [view.extras.data_title ?? '', size, page]),
    rows: reply => reply.list,
    total: reply => reply.totalContent,
    size,
    relogin: LOGGED_OUT_SHORT,
  })

  const row = ({ xiaodu_guid, ...one }: tzapp.Disinfection) => (
    <Row
      key={xiaodu_guid}
      title={one.cp_name ?? ''}
      what={one.xiaodu_method ?? ''}
      onOpen={link('tzpages/xiaodu_detail', { extras: { xiaodu_guid } })}
    >
      <Ends left={one.input_username} right={one.input_time} />
    </Row>
  )

  return () => <ListPage list={disinfections} unit="条" row={row} empty="暂无消毒记录" />
})
