import { now } from '#blocks/dates'
import { sqlite, storage, toast } from '#platform'
import { asText, getState } from '#requests'
import { createTable, type DraftTable } from './draftTables'

export type DraftRow = Partial<Record<string, string>>

const KEY = 'task_work_guid'

/** One step after the other: two saves never both insert, and a form that is opened again reads what it last wrote. */
let queue: Promise<unknown> = Promise.resolve()

/** Drafts that couldn't be read when their form opened. They may be there all the same: a blank form isn't written over them. */
const unread = new Set<string>()

/**
 * The row in which a work item's unsent form waits for the user who is logged in now. Phones are shared: the first who
 * enters something has the work item's own key, and others one beside it. A draft without an owner, as earlier versions left
 * it, is taken by whoever finds it. Where the database fails, the form goes on without a draft.
 */
export function workItemDraft(drafts: DraftTable, task_work_guid: string) {
  const { database, table, columns, beside } = drafts
  const mark = `$check_owner${task_work_guid}`
  const userid = asText(getState().userid)
  const isTaken = (storage.get(mark) || userid) !== userid
  const key = isTaken ? `${task_work_guid}@${userid}` : task_work_guid

  function inTurn<Result>(step: () => Promise<Result>): Promise<Result | undefined> {
    const done = queue
      // The menu makes the tables, but not every way to a form leads through it.
      .then(() => createTable(drafts))
      .then(step)
      .catch(reason => void console.warn('draft not kept', table, String(reason)))
    queue = done
    return done
  }

  /** Answers whether the change would outlast the end of the browser. */
  const change = async (step: () => Promise<void>): Promise<boolean> => !!(await inTurn(() => step().then(() => true)))

  async function select(fields: string): Promise<DraftRow | undefined> {
    const [row] = await sqlite.selectRow(database, table, fields, KEY, key)
    return row && Object.fromEntries(Object.entries(row).map(([name, value]) => [name, asText(value)]))
  }

  function own(): void {
    if (!isTaken) storage.set(mark, userid)
  }

  return {
    /** What the row has no column for, by the beginning of its storage key. */
    kept: (prefix: string): string => storage.get(prefix + key) ?? '',
    keep(prefix: string, text: string): void {
      if (unread.has(key)) return
      own()
      storage.enter(prefix + key, text)
    },

    read: () =>
      inTurn(async () => {
        unread.add(key)
        const row = await select('*')
        unread.delete(key)
        return row
      }),

    /** The first save writes the whole record, later ones only the columns that are named. */
    save(record: object, changing: string[]): Promise<boolean> {
      own()
      const row: Record<string, unknown> = { ...record, [KEY]: key, creat_time: now() }
      const values = (names: string[]): string[] => names.map(name => asText(row[name]))
      const changed = [...changing, 'creat_time']
      return change(async () => {
        const isThere = !!(await select(KEY))
        if (!isThere) unread.delete(key)
        if (unread.has(key)) {
          toast('以前填写的内容未能读取，请重新打开表单，现在填写的内容不会保存！')
          throw new Error('the former one has not been read')
        }
        const saved = isThere
          ? sqlite.updateRow(database, table, changed, values(changed), KEY, key)
          : sqlite.insertRow(database, table, columns, values(columns))
        await saved.catch(tellFull)
      })
    },

    remove: (): Promise<boolean> =>
      change(() => {
        for (const [prefix, nothing] of Object.entries(beside)) storage.set(prefix + key, nothing)
        return sqlite.deleteRow(database, table, KEY, key)
      }),
  }
}

function tellFull(reason: unknown): never {
  // The engine's own errors say nothing of the phone.
  if (reason instanceof DOMException) storage.tellFull()
  throw reason
}
