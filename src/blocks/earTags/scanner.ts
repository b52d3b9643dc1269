import dayjs from 'dayjs'
import { md5 } from 'js-md5'
import { downloadCompanion, offerToInstall } from '#blocks/phone'
import { alert, android, device, runtime } from '#platform'
import { getState, serverFile } from '#requests'
import { settings } from '#settings'

// Ear tags are read by a companion app, which exists for Android only.

const PACKAGE = 'com.quenbro.cameratest'

export const offersScanner = (): boolean => device.osName !== 'iOS'

/** The tags that the user has scanned. There are none when he turned back, or was told what stands in the way. */
export async function toMobileScan(): Promise<string[]> {
  if (!(await android.installed(PACKAGE))) {
    await offerScanner()
    return []
  }
  const { account = '' } = getState()
  const result = await android.start({
    package: PACKAGE,
    activity: `${PACKAGE}.MainActivity`,
    action: 'android.intent.action.VIEW',
    extras: { username: account, authcode: scannerAuthCode(account) },
  })
  // Behind an "@" stand fields of the scanner's own.
  return (result?.animaltag ?? '')
    .split(',')
    .filter(Boolean)
    .map(item => item.replace(/@.*/s, ''))
}

/** Lets an account use the scanner until midnight. */
const scannerAuthCode = (account: string): string =>
  md5([dayjs().format('YYYY-MMDD'), account, settings.scannerWord].join('-'))

async function offerScanner(): Promise<void> {
  if (!runtime.installsPackages()) return alert('这里无法扫描耳标，请手动输入耳标号，或使用安卓客户端。')
  const scanner = { package: PACKAGE, name: '耳标扫描', certificate: settings.scannerCertificate }
  const address = settings.scannerPackage || serverFile('/app/animalscan.apk')
  await offerToInstall(scanner, '扫描耳标', () => downloadCompanion(address, scanner))
}
