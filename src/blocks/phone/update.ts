import { alert, clientCopy, device, ENTRY, network, openViews, runtime, toast, wait } from '#platform'
import {
  appConfig,
  ask,
  businessServer,
  GetAppIOSVersion_new,
  GetAppVersion_new,
  never,
  patience,
  silently,
} from '#requests'
import { settings } from '#settings'
import type { InstallCode } from './download'

/** Offers a newer version if there is one. Only a user who asks for it hears that there is none. */
export async function check_app_version(isIndex = false): Promise<void> {
  if (device.osName === 'Other' || !policy(isIndex).wanted()) return
  if (!runtime.installsPackages()) await checkCopy(isIndex)
  else if (device.osName === 'Android') await checkUpdate(isIndex)
  else await checkIOSUpdate(isIndex)
}

const policy = (isIndex: boolean) => ({
  wait: isIndex ? '检查更新中...' : undefined,
  offline: isIndex ? () => toast('网络无连接，请稍候再试！') : silently,
  failed: () => toast('检查更新失败！'),
  lost: never,
  // A new version restarts the client, and a form that is open would go with it.
  wanted: () => isIndex || openViews().every(({ id, parent }) => parent || id === ENTRY),
})

/**
 * In a browser the new version is what lies on the client's own web server, whatever packages there are for apps. On a bad
 * network it takes minutes to come: nobody waits for them, and who hasn't asked hears of it only then.
 */
async function checkCopy(isIndex: boolean): Promise<void> {
  const { wait: checking, offline, failed, wanted } = policy(isIndex)
  if (!network.connected) return offline()
  const outdated = await clientCopy.isOutdated().finally(checking ? wait(checking) : undefined)
  if (!wanted()) return
  if (outdated === undefined) return failed()
  if (!outdated) return isIndex ? toast('已是最新版本') : undefined
  const renewing = clientCopy.renew()
  if (!isIndex && !((await renewing) && wanted())) return
  await alert('有新版本，确定升级？')
  const soon = Promise.race([renewing, patience().then(() => undefined)])
  const isRenewed = await soon.finally(wait('开始下载升级包...'))
  if (isRenewed === undefined) await alert('网络较慢，新版本将在后台继续下载，完成后重新打开即可使用。')
  else await finishScreens(isRenewed ? 1 : -2)
}

async function checkUpdate(isIndex: boolean): Promise<void> {
  const offer = await ask(GetAppVersion_new, [], policy(isIndex))
  if (offer === undefined) return
  if (!compareVersion(settings.version, offer?.version)) return isIndex ? toast('已是最新版本') : undefined
  await alert('有新版本，确定升级？')
  if (offer?.upl_way === 'apk') await installApp()
  if (offer?.upl_way === 'wgt') await installScreens()
}

async function checkIOSUpdate(isIndex: boolean): Promise<void> {
  const offer = await ask(GetAppIOSVersion_new, [], policy(isIndex))
  if (offer === undefined) return
  if (!compareVersion(settings.version, offer?.version?.slice(1, -1)))
    return isIndex ? toast('已是最新版本！') : undefined
  await alert('有新版本，请升级！')
  runtime.openPage(`${settings.appStore}/cn/app/${appConfig().iosAppURL}?mt=8`)
}

const packageAddress = (): string => businessServer() + appConfig().updateURL

async function installApp(): Promise<void> {
  const { downAPK } = await import('./download')
  await tell(await downAPK(`${packageAddress()}.apk`, settings.clientApp), {
    [-1]: '新版本安装失败！',
    [-2]: '新版本下载失败！',
  })
}

async function installScreens(): Promise<void> {
  const { downloadAndInstall } = await import('./download')
  const code = await downloadAndInstall({
    address: `${packageAddress()}.wgt`,
    app: 'screens',
    folder: '_doc/update/',
    starting: '即将下载升级包...',
    connected: '开始下载升级包...',
    installing: '下载成功，正在安装升级包...',
  })
  await finishScreens(code)
}

async function finishScreens(code: InstallCode): Promise<void> {
  await tell(code, { 1: '升级包安装成功！', [-1]: '升级包安装失败！', [-2]: '升级包下载失败！' })
  if (code === 1) await runtime.restart()
}

async function tell(code: InstallCode, texts: Partial<Record<InstallCode, string>>): Promise<void> {
  const text = texts[code]
  if (text) await alert(text)
}

/** Whether the offered version is newer. Four figures count, and a longer figure is newer than a shorter one. */
export function compareVersion(installed?: string | null, offered?: string | null): boolean {
  if (!installed || !offered) return false
  const old = installed.split('.', 4)
  const parts = offered.split('.', 4)
  for (const [place, part] of parts.slice(0, old.length).entries()) {
    const before = old[place] ?? ''
    if (Number.parseInt(part, 10) > Number.parseInt(before, 10) || part.length > before.length) return true
    if (Number.parseInt(part, 10) < Number.parseInt(before, 10)) return false
  }
  return parts.length > old.length && offered.startsWith(installed)
}
