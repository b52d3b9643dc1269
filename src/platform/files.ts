import { createStore, del, get, keys, set } from 'idb-keyval'
import { storage } from './storage'

/**
 * Private files of the client under paths like "_doc/camera/1.jpg". They survive a restart, so that a draft keeps its
 * pictures. Browsers that can't write into private folders, as on older iPhones and in private windows, keep them as
 * records; those stay readable when the browser has learnt it. Once another tab is the client, these are its files, and
 * nothing is written or removed from here.
 */
export const files = {
  async write(path: string, content: Blob | BufferSource): Promise<void> {
    if (storage.isSealed()) return
    const blob = content instanceof Blob ? content : new Blob([content])
    const folders = await writableFolders()
    if (!folders) return writeRecord(path, blob)
    await writeFile(folders, path, blob)
    // The older content would come back if the folder couldn't be read one day.
    await del(path, records).catch(() => {})
  },

  async read(path: string): Promise<File | undefined> {
    const file = await readFile(path)
    // A phone that was full left an empty file, and the record is still the newest.
    return file?.size ? file : ((await readRecord(path)) ?? file)
  },

  exists: async (path: string): Promise<boolean> => !!(await files.read(path)),

  /**
   * Removing a file that isn't there is no failure. What has just been written on the phone comes first: a draft that was
   * cleared would otherwise come back without its pictures, if the browser ends now.
   */
  async remove(path: string): Promise<void> {
    await storage.written()
    if (storage.isSealed()) return
    try {
      await (await folderOf(path)).removeEntry(nameOf(path))
    } catch (reason) {
      console.info('file not removed', path, String(reason))
    }
    await del(path, records).catch(() => {})
  },

  /** The paths of all that lie in this folder and below it. */
  async list(folder: string): Promise<string[]> {
    const found = await pathsIn(folder).catch((): string[] => [])
    const recorded = await keys<string>(records).catch((): string[] => [])
    return [...found, ...recorded.filter(path => path.startsWith(folder))]
  },

  /** An address for `<img>`; whoever asks for it revokes it. */
  async address(path: string): Promise<string | undefined> {
    const file = await files.read(path)
    return file && URL.createObjectURL(file)
  },
}

const nameOf = (path: string): string => path.slice(path.lastIndexOf('/') + 1)

let writable: Promise<FileSystemDirectoryHandle | undefined> | undefined

function writableFolders(): Promise<FileSystemDirectoryHandle | undefined> {
  const canWrite = 'createWritable' in (globalThis.FileSystemFileHandle?.prototype ?? {})
  writable ??= canWrite ? navigator.storage.getDirectory().catch(() => undefined) : Promise.resolve(undefined)
  return writable
}

async function folderOf(path: string, root?: FileSystemDirectoryHandle): Promise<FileSystemDirectoryHandle> {
  let folder = root ?? (await navigator.storage.getDirectory())
  for (const name of path.split('/').slice(0, -1)) {
    if (name) folder = await folder.getDirectoryHandle(name, { create: !!root })
  }
  return folder
}

async function writeFile(root: FileSystemDirectoryHandle, path: string, content: Blob): Promise<void> {
  const target = await (await folderOf(path, root)).getFileHandle(nameOf(path), { create: true })
  const stream = await target.createWritable()
  await stream.write(content)
  await stream.close()
}

async function readFile(path: string): Promise<File | undefined> {
  try {
    return await (await (await folderOf(path)).getFileHandle(nameOf(path))).getFile()
  } catch {
    return undefined
  }
}

async function pathsIn(folder: string): Promise<string[]> {
  const found: string[] = []
  for await (const entry of (await folderOf(folder)).values()) {
    const path = folder + entry.name
    if (entry.kind === 'file') found.push(path)
    else found.push(...(await pathsIn(`${path}/`)))
  }
  return found
}

const records = createStore('files', 'files')

/** As bytes: private windows refuse to store a blob. */
interface FileRecord {
  bytes: ArrayBuffer
  type: string
}

async function writeRecord(path: string, content: Blob): Promise<void> {
  await set(path, { bytes: await content.arrayBuffer(), type: content.type } satisfies FileRecord, records)
}

async function readRecord(path: string): Promise<File | undefined> {
  const found = await get<FileRecord>(path, records).catch(() => undefined)
  return found && new File([found.bytes], nameOf(path), { type: found.type })
}
