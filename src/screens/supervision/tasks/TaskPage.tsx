import { Button, Empty } from 'vant'
import { Page } from '#blocks/page'
import { isThere, Missing, RecordPart } from '#blocks/record'
import { type Answers, alert, confirm, defineScreen } from '#platform'
import { type app, codeOf, getState, switchOf } from '#requests'
import { OnSite, TaskHeader, WorkRow } from './parts'
import { useTasks } from './useTasks'
import { isMissing, plannedScreen } from './workScreens'

interface Extras {
  /** The task. */
  data_id: string
  cp_guid: string
  /** Which of the counterpart's tasks are shown. */
  data_title: string
}

type Functions = Pick<Answers, 'scaned'> & { get_task_detail(cp_guid?: string, flag?: string): unknown }

const FLAGS = ['（未完成）', '（完成）'] as const

/** Where an official works through the tasks at one counterpart. A task ends with the form of its last item. */
export default defineScreen<Extras, Functions>(view => {
  const { data_id, cp_guid, data_title } = view.extras
  const { detail, presence, get_task_detail, openWork, isUnsent, openCounterpart } = useTasks(
    data_id,
    cp_guid,
    data_title,
  )
  const { is_oper } = getState()
  const minds = switchOf('TASK_STATECHG') === 1
  view.functions({ get_task_detail })

  function open(task: app.Task, item: app.WorkItem): void {
    const hasStopped = minds && codeOf(detail.record?.cp_state) === 0
    if (hasStopped) void alert('请核对检查对象的养殖状态，切换状态后再操作')
    else openWork(plannedScreen(item, is_oper), task, item)
  }

  async function changeState(): Promise<void> {
    if (!(await confirm('确认切换状态吗？'))) return
    const { cp_state, cp_name } = detail.record ?? {}
    const extras = { cpguid: cp_guid, cpstate: cp_state, cpname: cp_name ?? '' }
    void view.open('pages/change_state_form', { extras, reuse: true })
  }

  const block = (task: app.Task) => (
    <RecordPart key={task.task_guid} title={task.task_name == null ? '即时任务' : `计划任务:${task.task_name}`}>
      {task.worklist.map(item => (
        <WorkRow
          item={item}
          locked={presence.locked}
          unsent={isUnsent(task, item)}
          flags={FLAGS}
          ends={isMissing(plannedScreen(item, is_oper))}
          onOpen={() => open(task, item)}
        />
      ))}
    </RecordPart>
  )
  const footer = () =>
    minds && codeOf(is_oper) === 1 && isThere(detail.record) && <Button onClick={changeState}>切换状态</Button>

  return () => {
    const { record } = detail
    return (
      <Page title="开始检查" v-slots={{ footer }}>
        {isThere(record) && (
          <TaskHeader
            of={record}
            onOpen={() => openCounterpart(record.cp_guid, record.cp_type_id ?? '', [27, 18, 32, 3])}
          />
        )}
        <OnSite presence={presence} telno={record?.telno} joint={'\n'} />
        {isThere(record) ? record.tasklist?.map(block) : <Missing from={detail} />}
        {isThere(record) && !record.tasklist?.length && <Empty description="没有待执行的任务" />}
      </Page>
    )
  }
})
