import { Checkbox, Icon } from 'vant'
import { reactive } from 'vue'
import { today } from '#blocks/dates'
import { Label } from '#blocks/list'
import { Page } from '#blocks/page'
import { isThere, Missing, RecordPart } from '#blocks/record'
import { type Answers, alert, callIn, confirm, defineScreen, toast } from '#platform'
import { app, lostByStatus, useAsk, writing } from '#requests'
import { refreshTasks } from '../workItems/workItem'
import { OnSite, TaskHeader, WorkRow } from './parts'
import { useTasks } from './useTasks'
import { instantScreen, isMissing } from './workScreens'

/** The counterpart of an instant check, with the last change that was meant for its task. */
export interface CpInfo extends Partial<Omit<app.TaskChange, 'cp_type_id'>> {
  cp_guid: string
  cp_type_id?: string | number | null
  data_name?: string | null
}

type Functions = Pick<Answers, 'scaned'> & { get_task_detail(counterpart?: string): unknown }

const FLAGS = ['(未完成)', '(完成)'] as const

/** A check on the spot: beside the planned tasks stand the tables that the official adds and takes away. */
export default defineScreen<{ cp_info: CpInfo }, Functions>(view => {
  const cp_info = { ...view.extras.cp_info, cp_type_id: view.extras.cp_info.cp_type_id ?? '' }
  const { cp_guid, cp_type_id } = cp_info
  const { detail, presence, get_task_detail, openWork, isUnsent, openCounterpart } = useTasks(
    '0',
    cp_guid,
    'tobe_doing',
  )
  const ask = useAsk()
  /** By the kind of their form, for that is what the server deletes. */
  const ticked = reactive(new Set<string>())
  view.functions({
    get_task_detail(counterpart) {
      // What was ticked may have been filled since.
      ticked.clear()
      return get_task_detail(counterpart)
    },
  })

  const tasks = (planned: boolean) => detail.record?.tasklist?.filter(one => (one.task_name != null) === planned) ?? []
  const instantRows = () => tasks(false).flatMap(task => task.worklist.map(item => ({ task, item })))
  const instantTask = (): string => instantRows()[0]?.task.task_guid ?? ''

  async function add(): Promise<void> {
    cp_info.task_guid = instantTask()
    if (!cp_guid) return toast('请先选中监管对象！')
    callIn(await view.open('pages/chose_tb_main', { reuse: true }), 'updateHeader', { cp_info })
  }

  async function remove(): Promise<void> {
    const change = Object.assign(cp_info, { plan_check_date: today(), task_guid: instantTask(), exeflag: 'del' })
    const names = new Map(instantRows().map(({ item }) => [item.work_id ?? '', item.work_name]))
    const ids = [...names.keys()].filter(kind => ticked.has(kind))
    if (!ids.length) return toast('请选择要删除表项')
    const removal = Object.assign(change, { work_ids: ids.join() })
    const about = ids.map(kind => names.get(kind)).join('\n')
    if (!(await confirm('删除', { title: '确认删除所选表项吗？', about }))) return
    const isRemoved = await ask(app.PostAddTask, [removal], {
      ...writing,
      lost: lostByStatus,
      refused: ({ msg }) => alert(msg || '删除失败！'),
    })
    if (!isRemoved) return
    toast('删除成功')
    refreshTasks(cp_guid)
  }

  const tick = ({ work_id = '', work_name }: app.WorkItem) => (
    <Checkbox
      shape="square"
      aria-label={work_name}
      disabled={presence.locked}
      modelValue={ticked.has(work_id)}
      onUpdate:modelValue={on => (on ? ticked.add(work_id) : ticked.delete(work_id))}
    />
  )

  const row = (task: app.Task, item: app.WorkItem) => (
    <WorkRow
      item={item}
      locked={presence.locked}
      unsent={isUnsent(task, item)}
      flags={FLAGS}
      ends={isMissing(instantScreen(item))}
      onOpen={() => openWork(instantScreen(item), task, item)}
    >
      {task.task_name == null && tick(item)}
    </WorkRow>
  )

  const tool = (label: string, icon: string, act: () => unknown) => (
    <button type="button" aria-label={label} onClick={act}>
      <Icon name={icon} />
    </button>
  )
  const tools = () => (
    <span class="task-tools">
      {instantRows().length > 0 && tool('删除表项', 'delete-o', remove)}
      {tool('添加表项', 'add-o', add)}
    </span>
  )

  const blocks = () => [
    ...tasks(true).map(task => (
      <RecordPart key={task.task_guid} title={`计划任务：${task.task_name ?? ''}`}>
        {task.worklist.map(item => row(task, item))}
      </RecordPart>
    )),
    <RecordPart title="即时任务" v-slots={{ right: tools }}>
      {instantRows().map(({ task, item }) => row(task, item))}
      {!instantRows().length && <p class="task-none">还没有表项，点击右上角的加号添加</p>}
    </RecordPart>,
  ]

  return () => {
    const { record } = detail
    return (
      <Page title="即时任务">
        {isThere(record) && (
          <TaskHeader
            of={{ ...record, lic_state: null }}
            onOpen={() => openCounterpart(cp_guid, cp_type_id, [27, 18, 32, 3, 16, 28])}
          >
            <Label text={record.sanqu || '未分区'} />
          </TaskHeader>
        )}
        <OnSite presence={presence} telno={record?.telno} joint="" />
        {isThere(record) ? blocks() : <Missing from={detail} />}
      </Page>
    )
  }
})
