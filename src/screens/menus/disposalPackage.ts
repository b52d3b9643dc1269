import { APP_DOWNLOAD, downloadAndInstall } from '#blocks/phone'
import { log } from '#requests'

export async function installDisposalApp(address: string): Promise<void> {
  const code = await downloadAndInstall({ ...APP_DOWNLOAD, address, starting: '开始下载...', installing: '安装...' })
  log('disposal app', code)
}
