import { Ends, type ListFunctions, ListPage, PAGE_SIZE, Row, useRecordList } from '#blocks/list'
import { defineScreen, link } from '#platform'
import { app_qov } from '#requests'
import { markOf, type Stage } from './applications'

/** The applications for point-to-point filings: those at one stage, or all. */
export default defineScreen<{ statestr?: Stage }, ListFunctions>(view => {
  const applications = useRecordList((ask, page, keyword) =>
    ask(app_qov.GetListDDDSQ, [PAGE_SIZE, page, view.extras.statestr ?? '', keyword]),
  )

  const row = ({ ddd_guid, ...one }: app_qov.FilingApplication) => (
    <Row
      key={ddd_guid}
      title={one.ddd_name ?? ''}
      state={markOf(one.ddd_state)}
      onOpen={link('tzpages/cp_basq_detail', { extras: { ddd_guid } })}
    >
      <span>
        {one.ddd_area} {one.ddd_addr}
      </span>
      <Ends left={one.cp_name} right={one.create_time} />
    </Row>
  )

  return () => <ListPage list={applications} search="输入养殖场名称" unit="单" row={row} empty="暂无备案申请" />
})
