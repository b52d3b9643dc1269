import { alert, android, confirm, device, files, http, plainName, runtime, storage, toast, wait } from '#platform'
import { settings } from '#settings'
import { type Companion, DOWNLOADS, downloadCompanion, install_base } from './companion'
import type { InstallCode } from './download'

// Receipts come from a Bluetooth printer, which a companion app drives.

const PACKAGE = 'com.quenbro.printdaemon'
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
  if (!(await confirm('请先安装[打印后台]应用！', { title: '', yes: '下载安装', no: '不安装' }))) return
  const code = await get_base('print_version', {
    package: PACKAGE,
    name: '打印后台',
    certificate: settings.printCertificate,
  })
  if (code === 1) await alert('若[打印后台]已安装完成，请再次点击“打印”按钮！', { button: '知道了' })
  else await alert(code === -1 ? '[打印后台]应用安装失败！' : '[打印后台]应用下载失败！')
}

/** Installs the package that a manifest names, which is downloaded only once and only from the manifest's own server. */
async function get_base(manifest: string, companion: Companion): Promise<InstallCode> {
  const address = `${settings.directoryServer}/app/${manifest}.json`
  const answer = await http
    .send({ method: 'GET', address, parameters: [['rnd', String(Math.random())]], seconds: 2 })
    .finally(wait())
  const { apkname, apkpath } = (('reply' in answer && answer.reply) || {}) as Record<string, unknown>
  if (!apkname || apkname !== plainName(String(apkname))) return -2
  if (await files.exists(DOWNLOADS + apkname)) return install_base(DOWNLOADS + apkname, companion)
  const source = String(apkpath)
  const isOurs = URL.canParse(source) && new URL(source).origin === new URL(address).origin
  return isOurs ? downloadCompanion(source, companion) : -2
}
