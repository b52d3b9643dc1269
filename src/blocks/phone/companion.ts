import { alert, confirm } from '#platform'
import { APP_DOWNLOAD, downloadAndInstall, type InstallCode, installPackage, type SignedApp } from './download'

/** Another app on the phone that does a job for the client. */
export interface Companion extends SignedApp {
  /** What users call it. */
  name: string
}

const asCompanion = (app: Companion) => ({ app, installing: `安装[${app.name}]应用...`, force: true })

export const install_base = (path: string, companion: Companion): Promise<InstallCode> =>
  installPackage(path, asCompanion(companion))

export const downloadCompanion = (address: string, companion: Companion): Promise<InstallCode> =>
  downloadAndInstall({ ...APP_DOWNLOAD, ...asCompanion(companion), address, starting: '开始下载...' })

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
