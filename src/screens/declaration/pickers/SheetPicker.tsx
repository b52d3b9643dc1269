/*
 * Pages through the sampling sheets of the farm in `cp_guid` and answers the form that opened it
 * with the one that is tapped.
 */
import { Ends, ListPage, PAGE_SIZE, Row, usePagedList } from '#blocks/list'
import { callIn, defineScreen } from '#platform'
import { app } from '#requests'

/** Chooses the sampling sheet that proves a herd free of swine fever. */
export default defineScreen<{ cp_guid?: string }>(view => {
  const list = usePagedList({
    // The keyword is left out, as this list offers no search. Without a farm an empty text is
    // sent.
    load: (ask, page) => ask(app.GetCaiyangList, [PAGE_SIZE, page, view.extras.cp_guid ?? '']),
    rows: reply => reply.list,
  })

  // The opener gets two values: the number that people read on the sheet, and the id that
  // identifies it. The screen closes once the answer has been handed over.
  function choose({ fzzw_sysno, inspect_guid }: app.SamplingSheet): void {
    callIn(view.opener, 'set_chekced_cyd', { check_sysno: fzzw_sysno, check_id: inspect_guid })
    view.close()
  }

  return () => (
    <ListPage
      title="选择采样单"
      list={list}
      empty="没有采样单"
      row={sheet => (
        <Row key={sheet.inspect_guid} title={sheet.fzzw_sysno} onOpen={() => choose(sheet)}>
          <span>
            {sheet.caiyang_leixing} {sheet.jiance_num}份
          </span>
          <Ends left={sheet.jiance_organ_name} right={sheet.jianyi_date} />
        </Row>
      )}
    />
  )
})
