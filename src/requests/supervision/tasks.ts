import type { Envelope, Sparse } from '../core/envelope'
import { get, identity, pick, quickChange, quickPost } from '../core/operation'
import { getState } from '../core/session'

/** One form that a task asks for. */
export interface WorkItem {
  /** Names the item when it is taken out of an instant task. */
  work_id?: string
  work_name: string
  /** Key of the item, under which its form is stored. */
  task_work_guid: string
  check_table_id: string
  /** 1 daily inspection, 2 and 3 quality check at a farm and a slaughterhouse, 4 attachments, 5 state check. */
  work_type: number | string
  /** 1 once its form has been sent. */
  check_state: number | string
  /** 1 when sending this form ends the task. */
  is_last: number | string
}

export interface Task {
  task_guid: string
  /** An instant task, which an official opens on the spot, has none. */
  task_name?: string | null
  worklist: WorkItem[]
}

/** A counterpart with its tasks. */
export interface TaskDetail
  extends Sparse<{
    cp_name: string
    cp_type_id: number
    cp_type_name: string
    /** 0 when it has stopped working. */
    cp_state: number
    cp_statename: string
    /** Licences: 0 none required, 1 incomplete, 2 complete, 3 none uploaded. */
    lic_state: number
    risk_name: string
    sanqu: string
    task_status_name: string
    responsor: string
    telno: string
    address: string
    tasklist: Task[]
  }> {
  cp_guid: string
}

/** `flag` chooses among open ("tobe") and begun ("doing") tasks, or both ("tobe_doing"). */
export const gettaskdetail_0228 = get<TaskDetail>('task/gettaskdetail_0228').byAnyone(
  (cp_guid: string, flag: string, check_date: string) => ({ cp_guid, flag, check_date }),
)

/** The code that was read at a counterpart, and where the phone was then. */
export type PresenceProof = Record<'task_guid' | 'cp_guid' | 'qrcode' | 'longitude' | 'latitude', string>

/** Refusals carry their reason in `result`. */
export const getVerifyLocation = get<Envelope<string>>('Task/GetVerifyLocation').byAnyone((proof: PresenceProof) =>
  pick(proof, 'task_guid', 'cp_guid', 'qrcode', 'longitude', 'latitude'),
)

/** Refusals carry their reason in `result`, or else in `msg`. */
export const GetFinishTask = quickChange<Envelope<string>>('Task/GetFinishTask').byAnyone((task_guid: string) => ({
  userid: identity(1).userid,
  task_guid,
}))

/** What changes in a counterpart's instant task. */
export interface TaskChange {
  cp_guid: string
  cp_type_id?: string | number
  risk_level?: string
  task_guid: string
  /** "add" puts the work items in, "del" takes them out. */
  exeflag: string
  plan_check_date?: string
  /** Joined by ",". */
  work_ids: string
}

export const PostAddTask = quickPost<Envelope>('task/PostAddTask').byAnyone((change: TaskChange) => ({
  area_id: getState().area_id,
  ...pick(change, 'cp_guid', 'exeflag', 'task_guid', 'risk_level'),
  check_cp_type: change.cp_type_id,
  ...pick(change, 'plan_check_date', 'work_ids'),
}))

export const GetDelTask = quickChange('task/GetDelTask').byAnyone((task_guid: string) => ({ task_guid }))
