import { Ends, type ListFunctions, ListPage, PAGE_SIZE, Row, TONES, usePagedList } from '#blocks/list'
import { defineScreen, link, type NoExtras } from '#platform'
import { app, getState, workingArea } from '#requests'

type Functions = Omit<ListFunctions, 'pulldownRefresh'> & { pulldownRefresh(keyword?: string): unknown }

/** The counterparts that have been inspected, from which a supervisor goes on to the inspections. */
export default defineScreen<NoExtras, Functions>(view => {
  const list = usePagedList({
    load: (ask, page, keyword) =>
      ask(app.GetCpListWithCKRecord, [PAGE_SIZE, page, keyword, '', getState().town ?? '', workingArea()]),
    rows: reply => reply.Counterpart,
    total: reply => reply.total,
  })
  view.functions({
    pulldownRefresh(keyword = list.keyword) {
      list.keyword = keyword
      return list.refresh()
    },
  })

  const row = (one: app.CheckedCounterpart) => (
    <Row
      title={one.cp_name}
      state={Number(one.unranked_cnt) ? { text: `${one.unranked_cnt}条待督查`, colour: TONES.amber } : undefined}
      onOpen={link('pages/cp_Info_list_main', {
        extras: { data_id: one.cp_guid, title: one.cp_name, target: 'cp_Info_tz_list' },
      })}
    >
      <Ends left={`${one.responsor ?? ''} ${one.telno ?? ''}`} right={one.cp_type_name} />
      <span>{one.town}</span>
    </Row>
  )

  return () => <ListPage list={list} search="输入名称或负责人查询" unit="家" row={row} empty="暂无检查记录" />
})
