import { android, files, runtime } from '#platform'
import { download, type InstallCode, installPackage } from './download'

/** Another app on the phone that does a job for the client. */
export interface Companion {
  package: string
  /** What users call it. */
  name: string
  /** Fingerprint of the certificate with which its packages are signed. Without one nothing is installed. */
  certificate: string
}

export const DOWNLOADS = '_downloads/'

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
  const task = { address, folder: DOWNLOADS, seconds: 10, retries: 1, interval: 5 }
  const { status, path } = await download({ ...task, starting: '开始下载...' })
  return status === 200 ? install_base(path, companion) : -2
}
