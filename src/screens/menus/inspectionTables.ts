import { database } from '../../platform'

const SIGNATURES = ['cp_sign', 'check_sign1', 'check_sign2']
const signed = [
  ...SIGNATURES,
  ...SIGNATURES.map(name => `${name}_time`),
  ...SIGNATURES.map(name => `${name}_lon`),
  ...SIGNATURES.map(name => `${name}_lat`),
]
const task = ['cp_guid', 'task_work_guid', 'task_guid']

/** Where inspections wait that couldn't be sent yet, one row for each work item. */
const TABLES = [
  {
    database: 'websql',
    table: 'table_Uchecked',
    columns: [
      ...task,
      ...['cp_scale', 'sample_name', 'sample_cnt', 'Exam1', 'Exam2', 'Exam3', 'Exam4', 'Exam5'],
      ...signed,
      ...['check_date', 'remark', 'creat_time'],
    ],
  },
  {
    database: 'rcjcb',
    table: 'table_Qchecked',
    columns: [...task, 'fix_date', 'item_ids', 'res_ids', 'remarks', 'item_photos', ...signed, 'creat_time'],
  },
]

/** Where a table can't be made, the forms go on without it. */
export async function createInspectionTables(): Promise<void> {
  for (const { database: name, table, columns } of TABLES) {
    try {
      await database.open(name, `_doc/${name}.db`)
      await database.execute(name, `CREATE TABLE IF NOT EXISTS ${table} (${columns.join(',')})`)
    } catch (reason) {
      console.warn('no table for unsent inspections', table, reason)
    }
  }
}
