import type { Database, SqlValue } from 'sql.js'
import engine from 'sql.js/dist/sql-wasm-browser.wasm?url'
import { files } from './files'

type Row = Record<string, SqlValue>

interface OpenDatabase {
  path: string
  data: Promise<Database>
  kept: Promise<void>
}

const databases = new Map<string, OpenDatabase>()
/** Files into which a closed database is still being written. */
const closing = new Map<string, Promise<void>>()

/**
 * Named SQL databases, each kept in one private file. A refused statement rejects with the engine's message; one whose
 * outcome finds no room on the phone rejects with a `DOMException`, and holds only until the client ends.
 */
export const database = {
  async open(name: string, path: string): Promise<void> {
    const opened = databases.get(name) ?? { path, data: read(path), kept: Promise.resolve() }
    databases.set(name, opened)
    try {
      await opened.data
    } catch (reason) {
      if (databases.get(name) === opened) databases.delete(name)
      throw reason
    }
  },

  isOpen: (name: string): boolean => databases.has(name),

  async execute(name: string, statement: string, values: SqlValue[] = []): Promise<void> {
    const opened = find(name)
    const data = await opened.data
    data.run(statement, values)
    const keep = () => files.write(opened.path, data.export() as Uint8Array<ArrayBuffer>)
    // A phone that was full once may have room again.
    opened.kept = opened.kept.then(keep, keep)
    await opened.kept
  },

  async query(name: string, statement: string, values: SqlValue[] = []): Promise<Row[]> {
    const prepared = (await find(name).data).prepare(statement, values)
    const rows: Row[] = []
    while (prepared.step()) rows.push(prepared.getAsObject())
    prepared.free()
    return rows
  },

  async close(name: string): Promise<void> {
    const opened = databases.get(name)
    if (!opened) return
    databases.delete(name)
    const written = opened.kept.catch(reason => console.warn('database not kept', name, String(reason)))
    closing.set(opened.path, written)
    await written
    if (closing.get(opened.path) === written) closing.delete(opened.path)
    ;(await opened.data).close()
  },
}

function find(name: string): OpenDatabase {
  const opened = databases.get(name)
  if (!opened) throw new Error(`database ${name} is not open`)
  return opened
}

async function read(path: string): Promise<Database> {
  const { default: load } = await import('sql.js')
  const { Database: Engine } = await load({ locateFile: () => engine })
  await closing.get(path)
  const file = await files.read(path)
  // An empty one in its place would be written over it.
  if (!file && (await files.list(path.replace(/[^/]*$/, ''))).includes(path)) throw new Error(`${path} can't be read`)
  return new Engine(file && new Uint8Array(await file.arrayBuffer()))
}
