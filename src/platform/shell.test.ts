import { beforeEach, expect, test, vi } from 'vitest'
import { android, device, files, push, runtime } from '.'
import { shell } from './shell'

const PATH = '_downloads/print.apk'
const CONTENT = new Uint8Array(2_500_000).map((_, place) => place % 251)

/** What an app that offers these functions says to each question. */
function play(answers: Record<string, (...values: (string | number)[]) => string>): void {
  vi.spyOn(shell, 'offers').mockImplementation((...names) => names.every(name => name in answers))
  vi.spyOn(shell, 'ask').mockImplementation(async (name, ...values) => {
    try {
      return { text: answers[name]?.(...values) ?? '' }
    } catch (reason) {
      return { failure: (reason as Error).message }
    }
  })
}

beforeEach(() => files.write(PATH, CONTENT))

test('a package reaches the shell whole and in parts, and is then read and installed under its plain name', async () => {
  const arrived = new Uint8Array(CONTENT.length)
  const write = vi.fn((_name, part, place) => {
    const bytes = Uint8Array.from(atob(String(part)), byte => byte.charCodeAt(0))
    arrived.set(bytes, Number(place))
    return ''
  })
  const install = vi.fn(() => '')
  play({ write, install, readPackage: name => JSON.stringify({ package: name, certificate: 'AB' }) })
  expect(await android.readPackage(PATH)).toEqual({ package: 'print.apk', certificate: 'AB' })
  expect(write).toHaveBeenCalledTimes(3)
  expect(arrived.every((byte, place) => byte === CONTENT[place])).toBe(true)
  expect(await android.install(PATH, { force: true })).toBeUndefined()
  expect(install).toHaveBeenCalledWith('print.apk', 1)
})

test('a package that did not arrive whole is neither read nor installed', async () => {
  const write = vi.fn((_name, _part, place) => {
    if (place) throw new Error('full')
    return ''
  })
  const next = vi.fn(() => '{"package":"a","certificate":"AB"}')
  play({ write, readPackage: next, install: next })
  expect(await android.readPackage(PATH)).toBeUndefined()
  expect(await android.install(PATH, { force: false })).toBe('no file')
  expect(next).not.toHaveBeenCalled()
})

test.for(['', 'null', '[]', '{"package":"a"}', '{"package":'])('%j names no package', async said => {
  play({ write: () => '', readPackage: () => said })
  expect(await android.readPackage(PATH)).toBeUndefined()
})

test.for([
  ['plan.pdf', 'application/pdf'],
  ['plan.wps', 'application/wps-office.wps'],
  ...['plan.html', 'plan.APK', 'plan.apk.', 'plan.apks', 'plan.apk ', 'plan'].map((name): [string] => [name]),
])('the shell gets %s to show it as %s, and nothing that could run', async ([name, type]) => {
  const open = vi.fn((..._asked: (string | number)[]) => '')
  const write = vi.fn(() => '')
  play({ write, open })
  await files.write(`_doc/download/${name}`, new Blob(['<script>']))
  expect(await runtime.openFile(`_doc/download/${name}`)).toBe(true)
  expect(open.mock.calls).toEqual(type ? [[name, type]] : [])
  expect(write).toHaveBeenCalledTimes(open.mock.calls.length)
})

test('the client leaves by way of the shell', async () => {
  const quit = vi.fn(() => '')
  play({ quit })
  await runtime.quit()
  expect(quit).toHaveBeenCalledOnce()
})

const done = (): string => ''

test.for([
  ['Android', { packages: done }, false],
  ['Android', { install: done }, false],
  ['Android', { write: done, readPackage: done, install: done }, true],
  ['iOS', {}, true],
] as const)('an app on %s with %o renews itself: %s', ([phone, answers, does]) => {
  vi.spyOn(device, 'osName', 'get').mockReturnValue(phone)
  expect(runtime.installsPackages()).toBe(false)
  play(answers)
  vi.spyOn(shell, 'isThere', 'get').mockReturnValue(true)
  expect(runtime.installsPackages()).toBe(does)
})

test('a line is the same with and without its end', async () => {
  play({ talk: () => '501\r\n' })
  expect(await android.talk(3000, 'receipt', 10)).toBe('501')
})

test('a text that is null is none', async () => {
  play({ pushClient: () => '{"token":null,"clientid":"phone"}', start: () => '{"animaltag":null}' })
  await push.register()
  expect(push.client()).toEqual({ token: '', clientid: 'phone' })
  expect(await android.start({ package: 'scanner' })).toEqual({ animaltag: '' })
})

test('functions are called on their own object, at once or by a promise, and what they throw is a failure', async () => {
  class App {
    #installed = 'com.example'
    packages(): string {
      return this.#installed
    }
    badge(): null {
      return null
    }
    async talk(port: number): Promise<string> {
      if (port) throw new Error('refused')
      return 'line'
    }
    openApp(): never {
      throw 5
    }
    start = (): Promise<string> => new Promise(answer => later(() => answer('done'), 100))
    open = (): Promise<string> => new Promise(() => {})
  }
  const later = window.setTimeout
  Object.assign(window, { appShell: new App() })
  // Each address is a module of its own, which looks anew.
  const address = `${location.origin}/src/platform/shell.ts?played`
  const { shell: played } = (await import(/* @vite-ignore */ address)) as typeof import('./shell')
  Reflect.deleteProperty(window, 'appShell')
  expect(await played.ask('packages')).toEqual({ text: 'com.example' })
  expect(await played.ask('badge', 0)).toEqual({ text: '' })
  expect(await played.ask('talk', 0, '', 1)).toEqual({ text: 'line' })
  expect(await played.ask('talk', 1, '', 1)).toEqual({ failure: 'refused' })
  expect(await played.ask('openApp', 'whh://', '')).toEqual({ failure: '5' })
  vi.spyOn(window, 'setTimeout').mockImplementation(((run: () => void) => later(run)) as typeof setTimeout)
  expect(await played.ask('open', 'a.pdf', '')).toEqual({ failure: expect.stringContaining('no answer') })
  expect(await played.ask('start', 'a', '', '', '{}')).toEqual({ text: 'done' })
  expect(await played.ask('install', 'a', 0)).toEqual({ failure: expect.stringContaining('not available') })
})
