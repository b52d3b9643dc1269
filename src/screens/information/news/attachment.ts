import { download } from '../../../blocks/download'
import { alert, runtime, toast } from '../../../platform'
import { serverFile } from '../../../requests/serverFile'

/** Fetches what hangs on a bulletin and hands it to the phone's own viewer. */
export async function openAttachment(attach_url: string): Promise<void> {
  const { status = 0, path } = await download({
    address: serverFile(attach_url),
    folder: '_doc/download/',
    starting: '即将下载PDF文件...',
    connected: '开始下载...',
  })
  if (status !== 200) return alert(`Download failed: ${status}`, { title: '' })
  toast('下载完成')
  await runtime.openFile(path)
}
