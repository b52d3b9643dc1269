import { reactive, watch } from 'vue'
import { today } from '#blocks/dates'
import { DayFilter, Ends, type ListFunctions, ListPage, PAGE_SIZE, Row, townFilter, usePagedList } from '#blocks/list'
import { call, callIn, defineScreen, link } from '#platform'
import { type Ask, app, ownText } from '#requests'
import { taskState } from '../tasks/taskState'

const SEARCH = '输入监管对象名称查询'
const TOWN = 'town_renwuhistory'

const useTaskList = (load: (ask: Ask, page: number, keyword: string) => Promise<app.TaskPage | undefined>) =>
  usePagedList({ load, rows: reply => reply.rows, total: reply => reply.total })

const rowIn = (data_title: string) => (task: app.TaskRow) => (
  <Row
    title={task.cp_name}
    what={task.task_name ?? '即时任务'}
    state={taskState(task.task_status_name)}
    onOpen={link('pages/JC_begin', { extras: { data_id: task.task_guid, cp_guid: task.cp_guid, data_title } })}
  >
    <Ends left={task.cp_type_name} right={task.check_date} />
    <span>{task.address}</span>
  </Row>
)

const finishedRow = rowIn('finish')

/** The tasks that nobody has begun, or those under way. */
export const open = defineScreen<{ data_title: string; town?: string }, ListFunctions>(view => {
  const { data_title, town } = view.extras
  const list = useTaskList((ask, page, cp_name) =>
    ask(app.GetTaskList_0228, [PAGE_SIZE, page, {}, { data_title, cp_name, cp_addr: town }]),
  )
  return () => <ListPage list={list} search={SEARCH} unit="条" row={rowIn(data_title)} empty="暂无任务" />
})

/** Those that were finished today. */
export const finished = defineScreen<{ data_title?: string | null }, ListFunctions>(view => {
  const { data_title } = view.extras
  const list = useTaskList((ask, page, keyword) => {
    const town = ownText(TOWN).get()
    callIn(view.parent, 'setTitle', `${town}今日检查`)
    const filter = { data_title: data_title ?? 'today', check_date: today() }
    return ask(app.GetTaskList_finish_123, [PAGE_SIZE, page, filter, keyword, town])
  })
  callIn(view.parent, 'showBtn', !!ownText(TOWN).get())
  return () => <ListPage list={list} search={SEARCH} unit="条" row={finishedRow} empty="今日暂无完成的任务" />
})

/** Those that were finished on one day or ever. */
export const history = defineScreen<{ data_title?: string | null }, ListFunctions>(view => {
  const filter = reactive({ data_title: view.extras.data_title ?? 'history', check_date: '' })
  const list = useTaskList((ask, page, keyword) => ask(app.GetTaskList_finish_123, [PAGE_SIZE, page, filter, keyword]))
  watch(filter, list.restart)
  const head = () => <DayFilter v-model={filter.check_date} />
  return () => (
    <ListPage list={list} search={SEARCH} unit="条" row={finishedRow} empty="暂无完成的任务" v-slots={{ head }} />
  )
})

export const finishedFilter = townFilter(TOWN, (): void => void call('renwu_history_list', 'restart'))
