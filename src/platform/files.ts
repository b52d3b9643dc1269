/**
 * Private files of the client under paths like "_doc/camera/1.jpg". They survive a restart, so that a draft keeps its
 * pictures.
 */
export const files = {
  async write(path: string, content: Blob | BufferSource): Promise<void> {
    const target = await (await folderOf(path, true)).getFileHandle(nameOf(path), { create: true })
    const stream = await target.createWritable()
    await stream.write(content)
    await stream.close()
  },

  async read(path: string): Promise<File | undefined> {
    try {
      return await (await (await folderOf(path)).getFileHandle(nameOf(path))).getFile()
    } catch {
      return undefined
    }
  },

  exists: async (path: string): Promise<boolean> => !!(await files.read(path)),

  /** Removing a file that isn't there is no failure. */
  async remove(path: string): Promise<void> {
    try {
      await (await folderOf(path)).removeEntry(nameOf(path))
    } catch (reason) {
      console.info('file not removed', path, String(reason))
    }
  },

  /** An address for `<img>`; whoever asks for it revokes it. */
  async address(path: string): Promise<string | undefined> {
    const file = await files.read(path)
    return file && URL.createObjectURL(file)
  },
}

const nameOf = (path: string): string => path.slice(path.lastIndexOf('/') + 1)

async function folderOf(path: string, create = false): Promise<FileSystemDirectoryHandle> {
  let folder = await navigator.storage.getDirectory()
  for (const name of path.split('/').slice(0, -1)) {
    if (name) folder = await folder.getDirectoryHandle(name, { create })
  }
  return folder
}
