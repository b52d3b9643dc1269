import type { app } from '#requests'
import { type Asked, day, now, stateOf } from '../core'
import { counterparts, type Party, typeName } from '../counterparts/counterparts'

/** A form that a task can ask for. */
export interface Work {
  work_id: string
  work_name: string
  work_type: number
  check_table_id: string
}

export const works = {
  daily: { work_id: '1', work_name: '动物防疫日常检查表', work_type: 1, check_table_id: 'table-short' },
  full: { work_id: '2', work_name: '动物防疫条件全面检查表', work_type: 1, check_table_id: 'table-long' },
  farmSample: { work_id: '3', work_name: '养殖场质量监督抽检', work_type: 2, check_table_id: 'table-sample' },
  plantSample: { work_id: '4', work_name: '屠宰场质量监督抽检', work_type: 3, check_table_id: 'table-sample' },
  attachments: { work_id: '5', work_name: '附件资料', work_type: 4, check_table_id: '' },
  state: { work_id: '6', work_name: '状态核查', work_type: 5, check_table_id: '' },
} satisfies Record<string, Work>

export interface KeptItem extends Work {
  task_work_guid: string
  /** When its form came, and the names of the inspector and whoever came along, joined by ",". */
  done?: { check_date: string; check_usernames: string }
}

export interface KeptTask {
  task_guid: string
  /** An instant task has none. */
  task_name: string | null
  cp_guid: string
  plan_check_date: string
  items: KeptItem[]
}

const SPRING = '春季动物防疫检查'
const SAFETY = '畜产品质量安全监测'

/** Work items are named after their task and their place in it: "task-1-1". The first `done` of them are done. */
function seeded(
  place: number,
  cp_guid: string,
  task_name: string | null,
  wanted: Work[],
  { done = 0, fromToday = 0, check_usernames = '刘官医' } = {},
): KeptTask {
  const task_guid = `task-${place}`
  const sent = { check_date: day(fromToday), check_usernames }
  const items = wanted.map((work, row) => ({
    ...work,
    task_work_guid: `${task_guid}-${row + 1}`,
    ...(row < done && { done: sent }),
  }))
  return { task_guid, task_name, cp_guid, plan_check_date: day(fromToday, ''), items }
}

const { daily, full, farmSample, plantSample, attachments, state } = works

export const tasks = stateOf((): KeptTask[] => [
  seeded(1, 'farm-01', SPRING, [daily]),
  seeded(2, 'farm-02', SAFETY, [farmSample, state, attachments]),
  seeded(3, 'farm-03', SPRING, [full]),
  seeded(4, 'plant-01', SAFETY, [daily, plantSample, state]),
  seeded(5, 'farm-04', SPRING, [daily, farmSample], { done: 1, check_usernames: '刘官医,苏监督' }),
  seeded(6, 'drug-01', null, [daily, state, attachments], { done: 1 }),
  seeded(7, 'farm-05', SPRING, [daily], { done: 1 }),
  seeded(8, 'farm-07', SPRING, [daily], { done: 1, fromToday: -6 }),
  seeded(9, 'farm-10', null, [farmSample, daily]),
  seeded(10, 'plant-02', null, [plantSample]),
])

/** Attachments have no form that could be sent, so no task waits for them. */
const awaited = ({ items }: KeptTask): KeptItem[] =>
  items.filter(({ done, work_type }) => !done && work_type !== attachments.work_type)

export function statusOf(task: KeptTask): 'tobe' | 'doing' | 'finish' {
  if (!task.items.some(({ done }) => done)) return 'tobe'
  return awaited(task).length ? 'doing' : 'finish'
}

export const STATUS_NAMES = { tobe: '未执行', doing: '执行中', finish: '已完成' }

export const asWorkItem = (task: KeptTask, item: KeptItem): app.WorkItem => {
  const { done, ...work } = item
  return { ...work, check_state: Number(!!done), is_last: Number(awaited(task).every(open => open === item)) }
}

export const partyFor = (asked: Asked, { cp_guid }: Pick<KeptTask, 'cp_guid'>): Party | undefined =>
  counterparts(asked).find(party => party.cp_guid === cp_guid)

export const taskOf = (asked: Asked): KeptTask | undefined =>
  tasks(asked).find(({ task_guid }) => task_guid === asked.value('task_guid'))

/** All work items of the county, each with its task. */
export const workItems = (asked: Asked): { task: KeptTask; item: KeptItem }[] =>
  tasks(asked).flatMap(task => task.items.map(item => ({ task, item })))

/** The one that a request names. Whoever takes its form calls `markDone`. */
export const workItemOf = (asked: Asked, task_work_guid = asked.value('task_work_guid')) =>
  workItems(asked).find(({ item }) => item.task_work_guid === task_work_guid)

export function markDone(item: KeptItem, ...inspectors: (string | undefined)[]): void {
  item.done = { check_date: now(), check_usernames: inspectors.filter(Boolean).join() }
}

export const instantTaskOf = (asked: Asked, cp_guid: string): KeptTask | undefined =>
  tasks(asked).find(one => one.cp_guid === cp_guid && !one.task_name && statusOf(one) !== 'finish')

/** Adds work to a counterpart's instant task, which begins with that unless one is under way. */
export function addInstantWork(asked: Asked, cp_guid: string, wanted: Work[]): void {
  let task = instantTaskOf(asked, cp_guid)
  if (!task) {
    task = { task_guid: crypto.randomUUID(), task_name: null, cp_guid, plan_check_date: day(0, ''), items: [] }
    tasks(asked).push(task)
  }
  for (const { work_id, work_name, work_type, check_table_id } of wanted) {
    task.items.push({ work_id, work_name, work_type, check_table_id, task_work_guid: crypto.randomUUID() })
  }
}

/** What stands above the form of a work item. */
export function checkHeaderOf(asked: Asked, task: KeptTask, item?: KeptItem): app.CheckHeader {
  const party = partyFor(asked, task)
  const { cp_name, responsor, risk_name = 'B', telno, address } = party ?? {}
  const cp_type_name = party && typeName(party)
  const header = { cp_guid: task.cp_guid, cp_name, cp_type_name, responsor, risk_name, telno, address }
  return { ...header, check_date: task.plan_check_date, ...item?.done }
}
