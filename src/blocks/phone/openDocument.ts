import { alert, runtime, toast } from '#platform'
import { serverFile } from '#requests'
import { download } from './download'

/**
 * Fetches a document that hangs on a record or a bulletin, and hands it to the phone's own viewer. It comes anew each time:
 * another one may have left a file of the same name. False when it couldn't be had.
 */
export async function openDocument(path: string): Promise<boolean> {
  const file = await download({
    address: serverFile(path),
    folder: '_doc/download/',
    starting: '即将下载PDF文件...',
    connected: '开始下载...',
  })
  if (file.status !== 200) {
    await alert(`Download failed: ${file.status ?? 0}`, { title: '' })
    return false
  }
  toast('下载完成')
  return runtime.openFile(file.path)
}
