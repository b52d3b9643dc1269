import { alert, runtime, toast } from '#platform'
import { serverFile } from '#requests'
import { download } from './download'

/** Fetches a document that hangs on a record or a bulletin, and hands it to the phone's own viewer. */
export async function openDocument(path: string): Promise<void> {
  const file = await download({
    address: serverFile(path),
    folder: '_doc/download/',
    starting: '即将下载PDF文件...',
    connected: '开始下载...',
  })
  if (file.status !== 200) return alert(`Download failed: ${file.status ?? 0}`, { title: '' })
  toast('下载完成')
  await runtime.openFile(file.path)
}
