import { alert, android, device, files, http, parsedAddress, plainName, runtime, storage, toast, wait } from '#platform'
import { serverFile } from '#requests'
import { settings } from '#settings'
import { type Companion, downloadCompanion, install_base, offerToInstall } from './companion'
import { APP_DOWNLOAD, type InstallCode } from './download'

// Receipts come from a Bluetooth printer, which a companion app drives.

const PACKAGE = 'com.quenbro.printdaemon'
export const printer = (): Companion => ({
  package: PACKAGE,
  name: '打印后台',
  certificate: settings.printCertificate,
})
const SCREEN = { package: PACKAGE, activity: `${PACKAGE}.MainActivity` }
const PORT = 3000
const PRINTER_LOST = '501'

/** The companion takes markup line by line, so no value may begin a line of its own. */
export const receiptText = (lines: string[]): string =>
  [...lines.map(line => line.replace(/[\r\n\u0085\u2028\u2029]+/g, ' ')), '<END>'].join('\r\n')

const TAG = /<\/?(title|line-height|imageurl|qrcode|clear|END)>/gi

/** A value for a receipt, without anything that the companion would take for its own markup. */
export function printable(value: unknown): string {
  const text = String(value ?? '')
  const stripped = text.replace(TAG, '')
  return stripped === text ? text : printable(stripped)
}

/** The line of a picture that the server keeps, if there is one. */
export const printedPicture = (path?: string | null): string[] =>
  path ? [`<imageurl>${printable(serverFile(path))}</imageurl>`] : []

/** Room to tear a receipt off. */
export const LAST_LINES = ['', '', '', '', '', '']

/** Prints these lines, or tells the user what stands in the way. */
export async function sendSocket(lines: string[]): Promise<void> {
  const print_buf = receiptText(lines)
  if (!(await android.installed(PACKAGE).finally(wait('正在检测是否后台打印程序')))) return offerCompanion()
  if ((storage.get('$lumek_printType') ?? 'houtai') !== 'houtai') {
    return void android.start({ ...SCREEN, action: 'android.intent.action.VIEW', extras: { print_buf } })
  }
  const reply = await android.talk(PORT, `${print_buf}\n`, 10).finally(wait())
  if (reply) toast(reply === PRINTER_LOST ? '蓝牙连接中断，重新连接打印机!' : '打印成功')
  if (reply === undefined || reply === PRINTER_LOST) start_app()
}

/** There the user connects the printer. */
const start_app = (): void => void android.start(SCREEN)

async function offerCompanion(): Promise<void> {
  if (device.osName !== 'Android' || !runtime.installsPackages()) {
    return alert('这里无法打印，请使用安卓客户端连接蓝牙打印机。')
  }
  await offerToInstall(printer(), '打印', () => get_base('print_version', printer()))
}

/** Installs the package that a manifest names, which is downloaded only once and only from the manifest's own server. */
async function get_base(manifest: string, companion: Companion): Promise<InstallCode> {
  const address = `${settings.directoryServer}/app/${manifest}.json`
  const answer = await http
    .send({ method: 'GET', address, parameters: [['rnd', String(Math.random())]], seconds: 2 })
    .finally(wait())
  const { apkname, apkpath } = (('reply' in answer && answer.reply) || {}) as Record<string, unknown>
  if (!apkname || apkname !== plainName(String(apkname))) return -2
  const kept = APP_DOWNLOAD.folder + apkname
  if (await files.exists(kept)) return install_base(kept, companion)
  const source = String(apkpath)
  const isOurs = parsedAddress(source)?.origin === new URL(address).origin
  return isOurs ? downloadCompanion(source, companion) : -2
}
