import { android, type DownloadResult, type DownloadTask, downloader, files, runtime, wait } from '#platform'
import { log } from '#requests'

interface Download extends Omit<DownloadTask, 'progress'> {
  /** What the waiting indicator says before the server answers, and then until the first part arrives. */
  starting: string
  connected?: string
}

/** Downloads a file, and tells in the waiting indicator how far it is. */
export async function download({ starting, connected = starting, ...task }: Download): Promise<DownloadResult> {
  let stopWaiting = wait(starting)
  const result = await downloader.get({
    ...task,
    progress(received, total) {
      stopWaiting = wait(received ? progressText(received, total) : connected)
    },
  })
  stopWaiting()
  return result
}

const progressText = (received: number, total: number): string =>
  total ? `已下载${Math.min(100, Math.floor((received / total) * 100))}%` : `已下载${(received / 1e6).toFixed(1)}MB`

/** Where the packages of apps are put, and how patiently they are fetched. */
export const APP_DOWNLOAD = { folder: '_downloads/', seconds: 10, retries: 1 }

/** An app, by its id and the fingerprint of the certificate that signs it. Without one it isn't installed. */
export interface SignedApp {
  package: string
  certificate: string
}

interface Installing {
  /** The app that the file has to be. Only new screens of the client are none, and the shell itself looks who signed them. */
  app: SignedApp | 'screens'
  /** What the waiting indicator says while the system installs. */
  installing: string
  /** Also installs what isn't newer than what is there. */
  force?: boolean
}

export type InstallCode = 1 | -1 | -2

/**
 * Downloads a package and has the system install it: 1 installed, -1 not installed, -2 not downloaded. What can't be
 * installed here isn't downloaded.
 */
export async function downloadAndInstall({
  app,
  installing,
  force,
  ...file
}: Download & Installing): Promise<InstallCode> {
  if (!runtime.installsPackages()) return -1
  const { status, path } = await download(file)
  return status === 200 ? installPackage(path, { app, installing, force }) : -2
}

/** Whoever names a file also chooses whether the system takes it for an app. */
async function isExpected(path: string, app: Installing['app']): Promise<boolean> {
  if (app === 'screens') return path.endsWith('.wgt')
  const found = await android.readPackage(path)
  return !!app.certificate && found?.package === app.package && found.certificate === app.certificate
}

/** Installs a package file if it really is what it should be; any other is deleted. */
export async function installPackage(
  path: string,
  { app, installing, force = false }: Installing,
): Promise<InstallCode> {
  if (!(await isExpected(path, app))) {
    await files.remove(path)
    return -1
  }
  // The system asks the user, who may leave it at that.
  const stopWaiting = wait(installing, { onBack() {} })
  const failure = await android.install(path, { force })
  stopWaiting()
  if (failure === undefined) return 1
  log('package not installed', failure)
  return -1
}

/** A whole application; the system also puts an older version over a newer one. */
export const downAPK = (address: string, app: SignedApp): Promise<InstallCode> =>
  downloadAndInstall({
    ...APP_DOWNLOAD,
    address,
    app,
    starting: '即将下载安装包...',
    connected: '开始下载安装包...',
    installing: '安装...',
    force: true,
  })
