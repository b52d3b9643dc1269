import { ref } from 'vue'
import { Ends, type ListFunctions, ListPage, Row, SwipeRow, useDeletion, usePagedList } from '#blocks/list'
import { defineScreen, type NoExtras, storage, toast } from '#platform'
import { app, keepsPigs, OFFLINE, updateSettings } from '#requests'
import './pens.css'

const keyOf = ({ colony_guid }: app.Pen): string => `$lanshe${colony_guid}`

/** The pens of the farm with their stock, and below them that of the whole farm. */
export default defineScreen<NoExtras, ListFunctions>(view => {
  const total = ref('')

  const list = usePagedList({
    load: ask => ask(app.GetListColony, []),
    rows: pens => pens,
    isLast: () => true,
    loaded(pens: app.Pen[]) {
      total.value = totalOf(pens[0])
      if (pens.length) updateSettings('lanshe_list', pens)
      for (const pen of pens) storage.set(keyOf(pen), JSON.stringify(pen))
    },
  })

  const del_data = useDeletion<app.Pen>({
    question: { title: '删除圈舍', text: '确认删除该条记录？', yes: '确认', no: '取消' },
    named: pen => pen.colony_name,
    policy: { offline: () => toast(OFFLINE) },
    send: (ask, pen) => ask(app.PostDeleteColony, [pen.colony_guid]),
    after(pen) {
      list.remove(pen)
      updateSettings('lanshe_list', [])
    },
  })

  function rename(pen: app.Pen): void {
    void view.open('pages/lanshe_edit_form', { extras: { title: 'edit', res: storage.get(keyOf(pen)) } })
  }

  function showRecords({ colony_guid }: app.Pen): void {
    void view.open('pages/shengchan_tab_table', { extras: { from: 'lanshe_list', colony_guid } })
  }

  const row = (pen: app.Pen) => (
    <SwipeRow key={pen.colony_guid} onChange={() => rename(pen)} onDelete={() => del_data(pen)}>
      <Row title={pen.colony_name} state={{ text: pen.chuzhong }} onOpen={() => showRecords(pen)}>
        <Ends
          left={[pen.colony_area, pen.anm_type].filter(Boolean).join(' - ')}
          right={`存栏(笼) ${pen.cunlan_num ?? 0}`}
        />
      </Row>
    </SwipeRow>
  )
  const footer = () => <p class="pen-total">总存栏 {total.value}</p>

  return () => <ListPage list={list} row={row} empty="没有更多数据了" v-slots={total.value ? { footer } : {}} />
})

/** The first pen carries the figures of the farm. */
function totalOf(first?: app.Pen): string {
  if (!first || !keepsPigs()) return `${first?.all_cnt ?? 0} 头/只`
  return `${first.all_cnt ?? 0} 头（母猪${first.mz_cnt ?? 0}头、育肥猪${first.yfz_cnt ?? 0}头）`
}
