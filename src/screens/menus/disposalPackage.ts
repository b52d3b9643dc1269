import { APP_DOWNLOAD, downloadAndInstall, type SignedApp } from '#blocks/phone'
import { alert } from '#platform'

export async function installDisposalApp(address: string, app: SignedApp): Promise<void> {
  const code = await downloadAndInstall({
    ...APP_DOWNLOAD,
    address,
    app,
    starting: '开始下载...',
    installing: '安装...',
  })
  if (code !== 1) await alert(`Quenbro无害化app${code === -1 ? '安装' : '下载'}失败！`)
}
