import { useRecord } from '#blocks/record'
import { alert, openLink, relay, storage, useView } from '#platform'
import { app, isAmong, isSameId, pick, writes } from '#requests'
import { isOpen, type WorkItemExtras } from '../workItems/workItem'
import { usePresence } from './usePresence'
import { isUnsent, type WorkScreen } from './workScreens'

/** The tasks of one counterpart, and the ways from them to other screens. */
export function useTasks(task_guid: string, cp_guid: string, flag: string) {
  const view = useView()
  const presence = usePresence(task_guid, cp_guid)
  let wanted = flag
  const before = writes.value
  /** A task that was begun from here isn't among those that nobody has begun. */
  const shown = (): string => (wanted === 'tobe' && writes.value > before ? 'tobe_doing' : wanted)

  const detail = useRecord(
    ask => ask(app.gettaskdetail_0228, [cp_guid, shown(), '']),
    ({ tasklist }) => {
      // A form reads here which tasks this page is to ask for afterwards.
      storage.set('$last_task', tasklist?.length === 1 ? 'is_last' : 'not_last')
    },
  )

  const extrasOf = ({ task_guid }: app.Task, item: app.WorkItem): WorkItemExtras => ({
    task_table_info: {
      task_guid,
      ...pick(item, 'task_work_guid', 'check_table_id', 'work_type', 'check_state', 'is_last'),
    },
    cpguid: cp_guid,
    cpstate: detail.record?.cp_state,
    responsor: detail.record?.responsor ?? '',
  })

  return {
    detail,
    presence,

    async get_task_detail(counterpart = cp_guid, which = wanted): Promise<void> {
      if (!isSameId(counterpart, cp_guid)) return
      wanted = which
      // A proof of presence holds for one form; a list that only comes late asks for no other.
      Object.assign(presence, { locked: presence.isAsked, verdict: undefined })
      await detail.load()
    },

    openWork(screen: WorkScreen, task: app.Task, item: app.WorkItem): void {
      if (screen === 'no preview') void alert('非可预览表单，无法查看')
      else if (screen) void openLink(relay(screen, { extras: extrasOf(task, item) }), view)
    },

    /** Its record waits on this phone. */
    isUnsent: (task: app.Task, item: app.WorkItem): boolean => isOpen(item) && isUnsent(item, extrasOf(task, item)),

    /** Those that make, sell or give vet drugs have a record of their own. */
    openCounterpart(data_id: string, cp_type_id: number | string, drugTypes: number[]): void {
      const extras = { data_id, task_guid }
      if (isAmong(cp_type_id, drugTypes)) {
        void view.open('pages/cp_detail_info_SLSY', { extras: { ...extras, cp_type_id, title: '监管对象信息' } })
      } else void view.open('pages/cp_detail_info', { extras })
    },
  }
}
