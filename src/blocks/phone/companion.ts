import { alert, android, confirm, files, runtime } from '#platform'
import { APP_DOWNLOAD, download, type InstallCode, installPackage } from './download'

/** Another app on the phone that does a job for the client. */
export interface Companion {
  package: string
  /** What users call it. */
  name: string
  /** Fingerprint of the certificate with which its packages are signed. Without one nothing is installed. */
  certificate: string
}

/** Installs a package file if it really is that companion; any other is deleted. */
export async function install_base(path: string, companion: Companion): Promise<InstallCode> {
  const found = await android.readPackage(path)
  if (companion.certificate && found?.package === companion.package && found.certificate === companion.certificate) {
    return installPackage(path, `安装[${companion.name}]应用...`, true)
  }
  await files.remove(path)
  return -1
}

export async function downloadCompanion(address: string, companion: Companion): Promise<InstallCode> {
  if (!runtime.installsPackages()) return -1
  const { status, path } = await download({ ...APP_DOWNLOAD, address, starting: '开始下载...' })
  return status === 200 ? install_base(path, companion) : -2
}

/** Offers to install a companion that is missing, and says how that went. `button` is what the user then taps again. */
export async function offerToInstall(
  { name }: Companion,
  button: string,
  install: () => Promise<InstallCode>,
): Promise<void> {
  if (!(await confirm(`请先安装[${name}]应用！`, { title: '', yes: '下载安装', no: '不安装' }))) return
  const code = await install()
  if (code === 1) await alert(`若[${name}]已安装完成，请再次点击“${button}”按钮！`, { button: '知道了' })
  else await alert(`[${name}]应用${code === -1 ? '安装' : '下载'}失败！`)
}
