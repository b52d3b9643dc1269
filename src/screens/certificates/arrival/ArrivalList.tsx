import { Ends, Label, type ListFunctions, ListPage, type Mark, PAGE_SIZE, Row, TONES, usePagedList } from '#blocks/list'
import { defineScreen, link } from '#platform'
import { app, codeOf } from '#requests'
import { CertificateTitle, kindColour, loadText } from '#subjects/declaration'

const STATES: Mark[] = [
  { text: '未确认', colour: TONES.orange },
  { text: '已确认', colour: TONES.green },
]

/** Shipments whose arrival the user supervises. */
export default defineScreen<{ data_title?: string }, ListFunctions>(() => {
  const list = usePagedList({
    load: (ask, page) => ask(app.GetArriveToCfmList, [PAGE_SIZE, page]),
    rows: rows => rows,
    pageKey: '$jycz_indexPage',
  })

  const row = (one: app.Arrival) => (
    <Row
      key={one.id}
      title={one.hz ?? ''}
      state={STATES[codeOf(one.arrive_cfm) ?? -1]}
      onOpen={link('pages/jy_luodi_detail_form', { extras: { data_id: one.id } })}
    >
      <span class="row-what">
        <Label text={loadText(one.dwmc, one.sl, one.sldw)} colour={kindColour(one.dwmc)} />
      </span>
      <span>启运 {one.qdmc}</span>
      <span>到达 {one.ddmc}</span>
      <Ends left={<CertificateTitle text={one.zbh} />} right={`${one.rq ?? ''} 出证`} />
    </Row>
  )

  return () => <ListPage list={list} row={row} />
})
