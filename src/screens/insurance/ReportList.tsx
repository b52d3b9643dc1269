import { Ends, type ListFunctions, ListPage, type Mark, PAGE_SIZE, Row, TONES, usePagedList } from '#blocks/list'
import { defineScreen, link, type NoExtras } from '#platform'
import { app_bx, getState } from '#requests'
import { settings } from '#settings'
import { NoInsurer } from './NoInsurer'

const STATES: Record<string, Mark> = {
  0: { text: '已报案', colour: TONES.yellow },
  1: { text: '已查勘', colour: TONES.amber },
  2: { text: '已定损', colour: TONES.blue },
  3: { text: '已理赔', colour: TONES.green },
}

/** The losses that the farm has reported. */
export default defineScreen<NoExtras, ListFunctions>(() => {
  if (!settings.insuranceServer) return () => <NoInsurer />
  const list = usePagedList({
    load: (ask, page) => ask(app_bx.GetListBXReport, [PAGE_SIZE, page, getState().doc_sn]),
    rows: reply => reply.list,
    pageKey: '$jy_sq_indexPage',
  })

  const row = (report: app_bx.LossReportRow) => (
    <Row
      key={report.report_guid}
      title={report.farm_name}
      what={`报${report.report_num}头`}
      state={STATES[report.report_status]}
      onOpen={link('pages/yzda_bxba_detail', { extras: { data_id: report.report_guid } })}
    >
      <span>{report.farm_responsor}</span>
      <span>{report.farm_address}</span>
      <Ends left={report.report_username} right={report.report_time} />
    </Row>
  )

  return () => <ListPage list={list} row={row} empty="暂无报案记录" />
})
