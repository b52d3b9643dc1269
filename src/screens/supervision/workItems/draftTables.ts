import { sqlite } from '#platform'

/** The counterpart's, the inspector's and the co-inspector's signature. */
export const BOXES = ['cp_sign', 'check_sign1', 'check_sign2'] as const
/** How the columns of a signature end, each with what it holds. */
export const PARTS = [
  ['', 'image'],
  ['_time', 'time'],
  ['_lon', 'longitude'],
  ['_lat', 'latitude'],
] as const

/** The columns of all signatures. */
export const SIGNED = PARTS.flatMap(([ending]) => BOXES.map(box => box + ending))
const task = ['cp_guid', 'task_work_guid', 'task_guid']

/** Where inspections wait that couldn't be sent yet, one row for each work item. */
export interface DraftTable {
  database: string
  table: string
  columns: string[]
  /** What a draft keeps in the storage, by the beginning of the key, and how it reads when there is none. */
  beside: Record<string, string>
}

/** Whoever came along has no column. */
const BESIDE = { $withUserId: '', $withUserName: '' }

export const qualityDrafts: DraftTable = {
  database: 'websql',
  table: 'table_Uchecked',
  columns: [
    ...task,
    ...['cp_scale', 'sample_name', 'sample_cnt', 'Exam1', 'Exam2', 'Exam3', 'Exam4', 'Exam5'],
    ...SIGNED,
    ...['check_date', 'remark', 'creat_time'],
  ],
  beside: BESIDE,
}

export const dailyDrafts: DraftTable = {
  database: 'rcjcb',
  table: 'table_Qchecked',
  columns: [...task, 'fix_date', 'item_ids', 'res_ids', 'remarks', 'item_photos', ...SIGNED, 'creat_time'],
  beside: { ...BESIDE, $un_num_str: '', $present_: '{}', $check_notes: '{}' },
}

export const createTable = ({ database, table, columns }: DraftTable): Promise<void> =>
  sqlite.initDB(database, `_doc/${database}.db`, table, columns)

/** The lists of pictures that unsent daily inspections need. Rejects when they can't be read. */
export async function draftedPhotos(): Promise<string[]> {
  const { database, table } = dailyDrafts
  await createTable(dailyDrafts)
  const rows = await sqlite.selectRow(database, table, 'item_photos')
  return rows.map(({ item_photos }) => String(item_photos))
}

export async function createInspectionTables(): Promise<void> {
  for (const table of [qualityDrafts, dailyDrafts]) await createTable(table)
}
