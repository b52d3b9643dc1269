import type { Database, SqlValue } from 'sql.js'
import engine from 'sql.js/dist/sql-wasm-browser.wasm?url'
import { files } from './files'

export type Row = Record<string, SqlValue>

interface OpenDatabase {
  path: string
  data: Promise<Database>
  kept: Promise<void>
}

const databases = new Map<string, OpenDatabase>()

/** Named SQL databases, each kept in one private file. A refused statement rejects with the engine's message. */
export const database = {
  async open(name: string, path: string): Promise<void> {
    if (!databases.has(name)) databases.set(name, { path, data: read(path), kept: Promise.resolve() })
    await databases.get(name)?.data
  },

  isOpen: (name: string): boolean => databases.has(name),

  async execute(name: string, statement: string, values: SqlValue[] = []): Promise<void> {
    const opened = find(name)
    const data = await opened.data
    data.run(statement, values)
    opened.kept = opened.kept.then(() => files.write(opened.path, data.export() as Uint8Array<ArrayBuffer>))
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
    databases.delete(name)
    await opened?.kept
    ;(await opened?.data)?.close()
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
  const file = await files.read(path)
  return new Engine(file && new Uint8Array(await file.arrayBuffer()))
}
