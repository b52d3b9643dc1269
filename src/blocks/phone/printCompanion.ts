import { alert } from '#platform'
import { downloadAndInstall, type InstallCode } from './download'
import { printer } from './printing'

/** Downloads and installs the app that prints receipts; the user reads why when it can't be had. */
export async function down_base(address: string): Promise<InstallCode> {
  const code = await downloadAndInstall({
    address,
    app: printer(),
    folder: '_doc/base/',
    starting: '开始下载...',
    installing: '下载完成，安装后台打印程序...',
  })
  if (code === -2) await alert('后台打印程序应用下载失败！')
  if (code === -1) await alert('后台打印程序安装失败！')
  return code
}
