import { expect, vi } from 'vitest'
import { type App as Application, createApp } from 'vue'
import { database, dropDialogs, type Fix, files, findView, network, position, storage } from '#platform'
import { app } from '#requests'
import { settings } from '#settings'
import type { AnySwitches, Arrival, Fault } from '../server/core/world'
import { App, ENTRY } from '../src/App'

let client: Application | undefined
let place: HTMLElement | undefined

/** An empty phone and a county of its own for each test. */
export async function newWorld(): Promise<void> {
  settings.directoryServer = `${location.origin}/stand-in/${crypto.randomUUID()}`
  settings.feedbackServer = settings.directoryServer
  settings.insuranceServer = `${settings.directoryServer}/`
  settings.addressLookup = ''
  network.change(true)
  position.known = undefined
  await storage.clear()
  await dropDatabases()
}

async function dropDatabases(): Promise<void> {
  for (const path of await files.list('_doc/')) {
    const [, name] = /([^/]+)\.db$/.exec(path) ?? []
    if (!name) continue
    await database.close(name)
    await files.remove(path)
  }
}

export async function startClient(): Promise<void> {
  await storage.load()
  place = document.body.appendChild(document.createElement('div'))
  client = createApp(App)
  client.mount(place)
  await vi.waitFor(() => expect(findView(ENTRY)).toBeDefined())
  // The client looks for its server anew at every start, and until then requests have nowhere to go. Some tests keep it away.
  const failed = () => document.querySelector('.toast')
  await vi
    .waitUntil(() => !network.connected || storage.get('$Kestrav_server') || failed(), { timeout: 10_000 })
    .catch(() => {})
}

export function endClient(): void {
  client?.unmount()
  client = undefined
  dropDialogs()
  place?.remove()
}

/** Ends the client and starts it from what is stored, as a reload of the page does. */
export async function restartClient(): Promise<void> {
  await storage.written()
  endClient()
  await startClient()
}

/** Makes paths of the stand-in server fail, be slow or answer nonsense. */
export async function breakServer(...faults: Fault[]): Promise<void> {
  const query = new URLSearchParams({ faults: JSON.stringify(faults) })
  await fetch(`${settings.directoryServer}/test/faults?${query}`)
}

/** Lets go all answers that are `held`: what is to happen before they come has happened. */
export async function answerNow(): Promise<void> {
  await fetch(`${settings.directoryServer}/test/release`)
}

/** Sets switches of the stand-in server for this test. The client reads them when a menu opens, so set them first. */
export async function setSwitches(switches: AnySwitches): Promise<void> {
  const query = new URLSearchParams({ switches: JSON.stringify(switches) })
  await fetch(`${settings.directoryServer}/test/switches?${query}`)
}

/** What arrived at a path of the stand-in server. */
export async function arrived(path: string): Promise<Arrival[]> {
  const all: Arrival[] = await (await fetch(`${settings.directoryServer}/test/requests`)).json()
  return all.filter(arrival => arrival.path === path)
}

/** The first thing that arrives at a path, in one line: "GET userid=u1 token=… id=7". */
export async function arrivalAt(path: string): Promise<string> {
  const arrival = await vi.waitUntil(async () => (await arrived(path))[0])
  return [arrival.method, ...arrival.values.map(pair => pair.join('='))].join(' ')
}

/** Expects that a call arrives as "GET Base/GetOption id=10 userid=u1", with its values in this order. */
export async function arrives([, call, request]: [what: string, call: () => void, request: string]): Promise<void> {
  call()
  const [method, path, ...values] = request.split(' ')
  expect(await arrivalAt(`/api/${path}`)).toBe([method, ...values].join(' '))
}

/** The values that came to a path last, by their names. */
export const lastSent = async (path: string): Promise<Record<string, string>> =>
  Object.fromEntries((await arrived(path)).at(-1)?.values ?? [])

/** Logs in by request, for tests that aren't about logging in. */
export async function logIn(account: string): Promise<void> {
  storage.set('$Kestrav_server', settings.directoryServer)
  const phone = { ipinfo: '', phoneinfo: '', area_id: '', area_name: '' }
  const failure = await new Promise(done => app.login({ account, pwd: '123456', ...phone }, done))
  if (failure) throw new Error(String(failure))
  // From here on a test may set switches with `updateSettings`; only a menu reads them again.
  await Promise.all([app.switches.read(), app.areaConfig.read()])
}

/** Where the phone is from now on. Without a place, it tells nothing new. */
export function standAt(place?: Fix): void {
  vi.spyOn(position, 'fix').mockImplementation(async () => position.known)
  vi.spyOn(position, 'follow').mockReturnValue(() => {})
  if (place) position.known = place
}

/** A photo as a camera takes it. */
export async function photograph(width = 1600, height = 1200): Promise<File> {
  const canvas = new OffscreenCanvas(width, height)
  const context = canvas.getContext('2d')
  if (context) context.fillStyle = `hsl(${Math.random() * 360} 50% 50%)`
  context?.fillRect(0, 0, width, height)
  return new File([await canvas.convertToBlob({ type: 'image/jpeg' })], 'photo.jpg', { type: 'image/jpeg' })
}
