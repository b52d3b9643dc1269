import type { app } from '#requests'
import { type Asked, day, drawn, keepSignature, stateOf, textOf } from '../core'
import { checkTables } from './checkTables'
import { checkHeaderOf, type KeptItem, type KeptTask, partyFor, workItems } from './tasks'

/** A daily inspection that has been sent. */
export interface KeptInspection extends app.StoredInspection {
  task_work_guid: string
  task_guid: string
}

/** Who may come along to a check, after the entry for nobody. */
export const colleagues = [
  { userid: '0', username: '无' },
  { userid: 'official-11', username: '苏监督' },
  { userid: 'official-12', username: '邓巡查' },
]

/** The name of whoever a form says came along. */
export const coInspectorOf = (asked: Asked): string | undefined =>
  colleagues.find(({ userid }) => userid === textOf(asked, 'withuserid'))?.username

/** The pictures of a form's three signatures, unless one of the first two is missing. */
export function keepSignatures(asked: Asked) {
  const [cp_sign, check_sign1, second] = ['cp_sign', 'check_sign1', 'check_sign2'].map(box => keepSignature(asked, box))
  return cp_sign && check_sign1 ? { cp_sign, check_sign1, check_sign2: second || null } : undefined
}

/** What an inspection takes from its work item, once that is done. */
export function headOf(asked: Asked, task: KeptTask, item: KeptItem): Omit<KeptInspection, 'groups'> {
  const header = checkHeaderOf(asked, task, item)
  return {
    ...header,
    record_guid: `record-${item.task_work_guid}`,
    task_work_guid: item.task_work_guid,
    task_guid: task.task_guid,
    cp_type_id: partyFor(asked, task)?.cp_type_id,
    check_date: header.check_date?.replace(' ', 'T'),
    check_usernos: header.check_usernames?.includes(',') ? '510100201,510100202' : '510100201',
    ranked: 0,
  }
}

/** A check table with an answer to each item. */
export function answered(
  check_table_id: string,
  answerTo: (item: app.TableItem, place: number) => Partial<app.AnsweredItem>,
): app.CheckTable<app.AnsweredItem> {
  const { groups = [], ...table } = checkTables[check_table_id] ?? {}
  let place = 0
  const withAnswer = (item: app.TableItem): app.AnsweredItem => ({ ...item, ...answerTo(item, place++) })
  return { ...table, groups: groups.map(group => ({ ...group, items: group.items.map(withAnswer) })) }
}

type Answers = Record<string, Partial<app.AnsweredItem>>

const ALL_WELL: Answers = { s3: { check_res: 0 }, s5: { remark: '存栏与档案相符' }, s6: { item_score: 8.5 } }

/** Of the inspections with which a world begins, one has found a fault and one has been reviewed. */
const PECULIAR: Record<string, { answers?: Answers } & Partial<KeptInspection>> = {
  'task-5-1': {
    answers: {
      s2: { check_res: 0, remark: '消毒池已干涸', photos: [{ file_guid: 'photo-pool', url: drawn('消毒池') }] },
    },
    remark: '已当场告知负责人',
    check_sign2: drawn('苏监督'),
  },
  'task-8-1': {
    ranked: 1,
    rank_val: 100,
    rank_reason: '审核通过',
    note: '记录完整',
    rank_user: '马管理',
    rank_time: day(-1),
    inspecter_sign: drawn('马管理'),
  },
}

function seeded(asked: Asked, task: KeptTask, item: KeptItem): KeptInspection {
  const { answers, ...peculiar } = PECULIAR[item.task_work_guid] ?? {}
  const head = headOf(asked, task, item)
  return {
    ...head,
    ...answered(item.check_table_id, ({ check_item_id: id }) => ({ check_res: 1, ...ALL_WELL[id], ...answers?.[id] })),
    fix_date: day(3, '00:00'),
    present_place: head.address,
    cp_sign: drawn(head.responsor ?? ''),
    check_sign1: drawn('刘官医'),
    check_sign2: null,
    ...peculiar,
  }
}

/** The newest first. */
export const inspections = stateOf((asked): KeptInspection[] =>
  workItems(asked)
    .filter(({ item }) => item.work_type === 1 && item.done)
    .map(({ task, item }) => seeded(asked, task, item)),
)
