import { Button } from 'vant'
import { shallowReactive, shallowRef } from 'vue'
import { today } from '#blocks/dates'
import { type ListFunctions, ListPage, PAGE_SIZE, Row, usePagedList } from '#blocks/list'
import { Container, PageBar } from '#blocks/page'
import { defineScreen, link, type NoExtras, toast } from '#platform'
import { app, useAsk, writing } from '#requests'
import { refreshTasks } from '../workItems/workItem'
import type { CpInfo } from './InstantCheck'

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

/** The tables that can be added to a counterpart's instant task. What is chosen stays so through a search. */
export const list = defineScreen<Given, ListFunctions>(view => {
  const { cp_guid, cp_type_id, risk_level, task_guid = '' } = view.extras.cp_info
  const ask = useAsk()
  const chosen = shallowReactive(new Set<string>())
  const tables = usePagedList({
    load: (ask, page, keyword) => ask(app.getlistworks, [PAGE_SIZE, page, cp_guid, task_guid, keyword]),
    rows: reply => reply.rows,
  })

  async function add(): Promise<void> {
    const whose = { cp_guid, cp_type_id: cp_type_id ?? '', risk_level, task_guid }
    const change = { ...whose, exeflag: 'add', plan_check_date: today(), work_ids: [...chosen].join() }
    if (!(await ask(app.PostAddTask, [change], writing))) return
    toast('添加成功')
    refreshTasks(cp_guid)
    view.parent?.close()
  }

  const row = ({ work_id, work_name }: app.OfferedWork) => (
    <Row title={work_name} chosen={chosen.has(work_id)} onOpen={() => chosen.delete(work_id) || chosen.add(work_id)} />
  )
  const footer = () => (
    <Button type="primary" disabled={!chosen.size} onClick={add}>
      {chosen.size ? `添加（${chosen.size}）` : '添加'}
    </Button>
  )

  return () => (
    <ListPage list={tables} search="输入表名查询" row={row} empty="没有可添加的检查表" v-slots={{ footer }} />
  )
})
