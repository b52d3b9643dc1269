import { device } from './device'
import { alert, toast } from './dialogs'
import { files } from './files'
import { leaveWithoutQuestion } from './leaving'
import { shell } from './shell'
import { storage } from './storage'

let agent = navigator.userAgent

const OFFICE = 'application/vnd.openxmlformats-officedocument'
const UNKNOWN = 'application/octet-stream'

/** What phones have viewers for, by the end of its name. Nothing here may hold a script that browsers run. */
const VIEWED = new Map([
  ['pdf', 'application/pdf'],
  ['doc', 'application/msword'],
  ['docx', `${OFFICE}.wordprocessingml.document`],
  ['xls', 'application/vnd.ms-excel'],
  ['xlsx', `${OFFICE}.spreadsheetml.sheet`],
  ['ppt', 'application/vnd.ms-powerpoint'],
  ['pptx', `${OFFICE}.presentationml.presentation`],
  ['txt', 'text/plain'],
  ['jpg', 'image/jpeg'],
  ['jpeg', 'image/jpeg'],
  ['png', 'image/png'],
  ['gif', 'image/gif'],
  ['bmp', 'image/bmp'],
  ['webp', 'image/webp'],
])

/** Documents that browsers only save, and for which a phone may have an app. */
const OFFICE_FILES = new Map([
  ['wps', 'application/wps-office.wps'],
  ['et', 'application/wps-office.et'],
  ['ofd', 'application/ofd'],
])

/** The client as an app on the phone. */
export const runtime = {
  /** What the client calls itself towards servers. Only an app shell can send it; a browser keeps its own. */
  get userAgent(): string {
    return agent
  },
  set userAgent(text: string) {
    agent = text
    void shell.ask('userAgent', text)
  },

  /** Whether packages can be installed from here: other apps, or a new version. Apps on iPhones get theirs from the store. */
  installsPackages: (): boolean =>
    device.osName === 'iOS' ? shell.isThere : shell.offers('write', 'readPackage', 'install'),

  /** Starts the client anew; what is stored stays. */
  async restart(): Promise<void> {
    await storage.written()
    leaveWithoutQuestion()
    // The back key calls a reload off while it is under way, and would leave a client that has forgotten its user.
    // The views put the history in order first, which would call it off again.
    addEventListener('popstate', () => setTimeout(() => location.reload(), 200))
    location.reload()
  },

  /** Leaves the client. A page that the user opened by hand can't close itself, and goes back to the one before. */
  async quit(): Promise<void> {
    await storage.written()
    if (shell.offers('quit')) return void shell.ask('quit')
    window.close()
    // The state counts the client's own entries.
    history.go(-1 - history.state)
  },

  dial(number: string): void {
    location.href = `tel:${number.replace(/[^\d+-]/g, '')}`
  },

  /** Opens a page outside the client; only http and https addresses are ever opened. */
  openPage(address: string): boolean {
    if (!isWebAddress(address)) return false
    window.open(address, '_blank', 'noopener')
    return true
  },

  /** Opens another app by its own address; what comes back is the code of a failure. Only an app shell can do it. */
  async openApp(address: string, identity: string): Promise<number | undefined> {
    const { failure } = await shell.ask('openApp', address, identity)
    return failure === undefined ? undefined : Number(failure) || -1
  },

  /**
   * Hands a private file to the system's viewer. Whatever its server says, it counts as what its name says: a page would
   * run as part of the client. What no viewer is known for is saved on the phone, and an app shell doesn't get it: the
   * system would install an app without a look at who signed it, however its name is written.
   */
  async openFile(path: string): Promise<boolean> {
    const file = await files.read(path)
    if (!file) return false
    const ending = /\.(\w+)$/.exec(path)?.[1]?.toLowerCase() ?? ''
    const type = VIEWED.get(ending)
    if (shell.offers('open', 'write')) {
      const known = type ?? OFFICE_FILES.get(ending)
      const name = known && (await shell.give(path))
      const { failure } = name ? await shell.ask('open', name, known) : { failure: 'no document' }
      if (failure !== undefined) toast('文件无法打开！')
      return true
    }
    // Browsers open a page only shortly after a tap, and a download on a bad network takes longer.
    if (navigator.userActivation?.isActive === false) await alert('文件已准备好', { button: '打开' })
    const address = URL.createObjectURL(new Blob([file], { type: type ?? UNKNOWN }))
    if (type) window.open(address, '_blank', 'noopener')
    else Object.assign(document.createElement('a'), { href: address, download: file.name }).click()
    return true
  },

  /** Keeps the screen upright where the phone allows it. */
  async lockPortrait(): Promise<void> {
    const orientation = screen.orientation as (ScreenOrientation & { lock?: (to: string) => Promise<void> }) | undefined
    await orientation?.lock?.('portrait-primary').catch(() => {})
  },
}

export type WebAddress = `http${string}`

export const isWebAddress = (address: string): address is WebAddress =>
  /^https?:$/.test(parsedAddress(address)?.protocol ?? '')

/** The parts of an address, or nothing where it isn't one. */
export function parsedAddress(address: string, base?: string): URL | undefined {
  try {
    return new URL(address, base)
  } catch {
    return undefined
  }
}
