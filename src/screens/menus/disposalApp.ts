import { APP_DOWNLOAD, downloadAndInstall } from '#blocks/phone'
import { alert, android, confirm, device, runtime, toast, wait } from '#platform'
import { getState } from '#requests'
import { settings } from '#settings'

/** The disposal apps: two provinces have their own, the last one serves all others. */
const whhPack = [
  { packageName: 'com.quenbro.xawhh', path: '/app/TARVI.apk' },
  { packageName: 'com.quenbro.xbwhh', path: '/app/xbwhh.apk' },
  { packageName: 'com.quenbro.xcwhh', path: '/app/TARVI.apk' },
]

/** Dead animals are reported in an app of its own: starts it, or offers to install it. */
export async function openDisposalApp(): Promise<void> {
  if (device.osName !== 'Android') return open_whh()
  const own = settings.disposalProvinces.indexOf(getState().province ?? '')
  const place = own < 0 ? whhPack.length - 1 : own
  const { packageName = '', path = '' } = whhPack[place] ?? {}
  const installed = await android.installed(packageName).finally(wait())
  if (installed) {
    await android.start({ package: packageName, action: 'android.intent.action.VIEW' })
  } else if (!runtime.installsPackages() || !settings.disposalServers[place]) {
    await alert('无法从这里打开或安装Quenbro无害化app，请在手机桌面打开它，或向管理员索取安装包。')
  } else if (await confirm('您还未安装Quenbro无害化app，是否安装？', { title: '', yes: '下载安装', no: '不安装' })) {
    const code = await downloadAndInstall({
      ...APP_DOWNLOAD,
      address: settings.disposalServers[place] + path,
      app: { package: packageName, certificate: settings.disposalCertificates[place] ?? '' },
      starting: '开始下载...',
      installing: '安装...',
    })
    if (code !== 1) await alert(`Quenbro无害化app${code === -1 ? '安装' : '下载'}失败！`)
  }
}

async function open_whh(): Promise<void> {
  const failure = await runtime.openApp('whh://', settings.disposalIdentity)
  if (failure !== undefined) toast(`无害化未安装或暂未开发调用，错误代码${failure}`)
}
