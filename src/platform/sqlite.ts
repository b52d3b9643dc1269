import type { SqlValue } from 'sql.js'
import { database } from './database'

/** One field and its value, or every row; a field whose value is missing must not come to mean every row. */
type Where = [] | [field: string, value: SqlValue]

/**
 * Tables in a named database without writing SQL. Names of tables and fields and the order stand in the client's own
 * code; every value is bound, and kept as it is.
 */
export const sqlite = {
  openDB: database.open,
  isOpen: database.isOpen,
  executeSql: database.execute,
  closeDB: database.close,

  /** One that is there already costs no writing: it is asked for at every start, and on a full phone too. */
  async createTable(
    name: string,
    table: string,
    fields: string[],
    constraint: Record<string, string> = {},
  ): Promise<void> {
    const [found] = await database.query(name, "SELECT 1 FROM sqlite_master WHERE type = 'table' AND name = ?", [table])
    if (found) return
    const columns = fields.map(field => `${field} ${constraint[field] ?? ''}`.trim())
    await database.execute(name, `CREATE TABLE IF NOT EXISTS ${table} (${columns.join(',')})`)
  },

  dropTable: (name: string, table: string): Promise<void> => database.execute(name, `DROP TABLE ${table}`),

  /** Lets a table with counted keys begin with 1 again. */
  seqTable: (name: string, table: string): Promise<void> =>
    database.execute(name, 'UPDATE sqlite_sequence SET seq = 0 WHERE name = ?', [table]),

  /** Makes ready what a screen needs; where that fails, the screen goes on without it. */
  async initDB(name: string, path: string, table: string, fields: string[], constraint?: Record<string, string>) {
    try {
      await database.open(name, path)
      await sqlite.createTable(name, table, fields, constraint)
    } catch (reason) {
      console.warn('table not ready', name, table, String(reason))
    }
  },

  selectRow(name: string, table: string, fields: string, field?: string, value?: SqlValue, order?: string) {
    const [where, bound] = clause(field, value)
    return database.query(name, `SELECT ${fields} FROM ${table}${where}${order ? ` ORDER BY ${order}` : ''}`, bound)
  },

  updateRow(name: string, table: string, fields: string[], values: SqlValue[], ...condition: Where): Promise<void> {
    const [where, bound] = clause(condition[0], condition[1])
    const changes = fields.map(field => `${field} = ?`).join(',')
    return database.execute(name, `UPDATE ${table} SET ${changes}${where}`, [...values, ...bound])
  },

  insertRow: (name: string, table: string, fields: string[], values: SqlValue[]): Promise<void> =>
    database.execute(
      name,
      `INSERT INTO ${table} (${fields.join(',')}) VALUES (${values.map(() => '?').join(',')})`,
      values,
    ),

  deleteRow(name: string, table: string, ...condition: Where): Promise<void> {
    const [where, bound] = clause(condition[0], condition[1])
    return database.execute(name, `DELETE FROM ${table}${where}`, bound)
  },
}

/** Without a field and a value it means every row. */
const clause = (field?: string, value?: SqlValue): [text: string, values: SqlValue[]] =>
  field?.trim() && value !== undefined ? [` WHERE ${field} = ?`, [value]] : ['', []]
