import { callAll, confirm, storage } from '#platform'
import { type app, codeOf } from '#requests'

/** A work item as it is handed to the screen that fills, previews or shows its form. */
export type TaskTableInfo = Omit<app.WorkItem, 'work_id' | 'work_name'> & { task_guid: string }

export interface WorkItemExtras {
  task_table_info: TaskTableInfo
  // The task pages tell these too; a form takes the counterpart from the server.
  cpguid?: string
  cpstate?: number | string | null
  responsor?: string
}

/** Otherwise its form has been sent, and is opened to be changed. */
export const isOpen = ({ check_state }: Pick<TaskTableInfo, 'check_state'>): boolean => codeOf(check_state) === 0

/** Asked before anything else when the form is that of a task's last item. */
export const mayEndTask = async ({ is_last }: TaskTableInfo): Promise<boolean> =>
  codeOf(is_last) !== 1 || confirm('提交将结束任务，且无法修改。是否继续？')

/** Has the pages of a counterpart's tasks ask for them again, and for a new proof that the official is there. */
export function refreshTasks(cp_guid: string): void {
  callAll('JC_begin', 'get_task_detail', cp_guid, storage.get('$last_task') === 'is_last' ? 'doing' : 'tobe_doing')
  callAll('JC_active', 'get_task_detail', cp_guid)
}
