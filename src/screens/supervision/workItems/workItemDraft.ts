import { now } from '#blocks/dates'
import { sqlite } from '#platform'
import { asText } from '#requests'
import { createTable, type DraftTable } from './draftTables'

export type DraftRow = Partial<Record<string, string>>

const KEY = 'task_work_guid'

/** One step after the other: two saves never both insert, and a form that is opened again reads what it last wrote. */
let queue: Promise<unknown> = Promise.resolve()

/** The row in which a work item's unsent form waits. Where the database fails, the form goes on without a draft. */
export function workItemDraft(drafts: DraftTable, task_work_guid: string) {
  const { database, table, columns } = drafts

  function inTurn<Result>(step: () => Promise<Result>): Promise<Result | undefined> {
    const done = queue
      .then(step)
      // The menu makes the tables, but not every way to a form leads through it.
      .catch(() => createTable(drafts).then(step))
      .catch(reason => void console.warn('draft not kept', table, String(reason)))
    queue = done
    return done
  }

  async function select(fields: string): Promise<DraftRow | undefined> {
    const [row] = await sqlite.selectRow(database, table, fields, KEY, task_work_guid)
    return row && Object.fromEntries(Object.entries(row).map(([name, value]) => [name, asText(value)]))
  }

  return {
    read: () => inTurn(() => select('*')),

    /** The first save writes the whole record, later ones only the columns that are named. */
    save(record: object, changing: string[]): Promise<void> {
      const row: Record<string, unknown> = { ...record, task_work_guid, creat_time: now() }
      const values = (names: string[]): string[] => names.map(name => asText(row[name]))
      const changed = [...changing, 'creat_time']
      return inTurn(async () => {
        if (await select(KEY)) await sqlite.updateRow(database, table, changed, values(changed), KEY, task_work_guid)
        else await sqlite.insertRow(database, table, columns, values(columns))
      })
    },

    remove: (): Promise<void> => inTurn(() => sqlite.deleteRow(database, table, KEY, task_work_guid)),
  }
}
