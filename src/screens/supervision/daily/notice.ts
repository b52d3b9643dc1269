import { openDocument } from '#blocks/phone'
import { alert, confirm, device, files, plainName } from '#platform'
import { type Ask, app, codeOf, FAILED } from '#requests'

/** Opens the notice of what has to be mended, for printing in another app. */
export async function get_pdf(ask: Ask, record_guid: string): Promise<void> {
  const reply = await ask(app.GetDownloadInformPdf, [record_guid], {
    wait: '正在请求下载地址...',
    refused: ({ msg, result }) => alert(msg || result || FAILED),
  })
  if (codeOf(reply?.status) !== 1) return
  const path = reply?.msg ?? ''
  const name = plainName(path)
  if (!name) return alert(FAILED)
  const copy = `_doc/download/${name}`
  const wasThere = await files.exists(copy)
  if ((await openDocument(path)) && wasThere && device.osName === 'Android') setTimeout(offerToDelete, 1000, copy)
}

async function offerToDelete(copy: string): Promise<void> {
  if (await confirm('是否完成打印并删除本地PDF文件', { title: '请用WPS打开文件并打印' })) await files.remove(copy)
}
