import { Button } from 'vant'
import { shallowRef } from 'vue'
import { today } from '#blocks/dates'
import { type ListFunctions, ListPage, PAGE_SIZE, Row, usePagedList, useSelection } from '#blocks/list'
import { Container, PageBar } from '#blocks/page'
import { defineScreen, link, type NoExtras, toast } from '#platform'
import { app, useAsk, writing } from '#requests'
import { refreshTasks } from '../workItems/workItem'
import type { CpInfo } from './InstantCheck'
import { instantScreen, isMissing } from './workScreens'

interface Given {
  cp_info: CpInfo
}

const TITLE = '选择检查表'

/** Hears for whom tables are wanted once it stands. */
export const frame = defineScreen<NoExtras, { updateHeader(given: Given): void }>(view => {
  const given = shallowRef<Given>()
  view.functions({
    updateHeader(told: Given) {
      given.value = told
    },
  })
  return () =>
    given.value ? (
      <Container title={TITLE} {...link('pages/chose_tb_sub', { extras: given.value })} />
    ) : (
      <PageBar title={TITLE} />
    )
})

const canBeFilled = ({ work_type }: app.OfferedWork): boolean =>
  !work_type || !isMissing(instantScreen({ work_type, check_state: 0 }))

/** The tables that can be added to a counterpart's instant task. What is chosen stays so through a search. */
export const list = defineScreen<Given, ListFunctions>(view => {
  const { cp_guid, cp_type_id, risk_level, task_guid = '' } = view.extras.cp_info
  const ask = useAsk()
  const tables = usePagedList({
    load: (ask, page, keyword) => ask(app.getlistworks, [PAGE_SIZE, page, cp_guid, task_guid, keyword]),
    rows: reply => reply.rows,
  })
  const lasting = { list: tables, keyOf: ({ work_id }: app.OfferedWork) => work_id }
  const selection = useSelection(() => tables.rows, { several: true, lasting })

  async function add(): Promise<void> {
    const whose = { cp_guid, cp_type_id: cp_type_id ?? '', risk_level, task_guid }
    const work_ids = selection.chosen().map(lasting.keyOf).join()
    const change = { ...whose, exeflag: 'add', plan_check_date: today(), work_ids }
    if (!(await ask(app.PostAddTask, [change], writing))) return
    toast('添加成功')
    refreshTasks(cp_guid)
    view.parent?.close()
  }

  const row = (table: app.OfferedWork) =>
    canBeFilled(table) ? (
      <Row title={table.work_name} chosen={selection.has(table)} onOpen={() => selection.tap(table)} />
    ) : (
      <Row title={table.work_name} class="row-shut" />
    )
  const footer = () => {
    const { length } = selection.chosen()
    return (
      <Button type="primary" disabled={!length} onClick={add}>
        {length ? `添加（${length}）` : '添加'}
      </Button>
    )
  }

  return () => (
    <ListPage list={tables} search="输入表名查询" row={row} empty="没有可添加的检查表" v-slots={{ footer }} />
  )
})
