import { expect, vi } from 'vitest'
import { type App as Application, createApp } from 'vue'
import type { Arrival, Fault } from '../server/world'
import { App, ENTRY } from '../src/App'
import { dropDialogs, findView, network, storage } from '../src/platform'
import { settings } from '../src/settings'

let client: Application | undefined
let place: HTMLElement | undefined

/** An empty phone and a county of its own for each test. */
export async function newWorld(): Promise<void> {
  settings.directoryServer = `${location.origin}/stand-in/${crypto.randomUUID()}`
  settings.feedbackServer = settings.directoryServer
  settings.insuranceServer = `${settings.directoryServer}/`
  settings.addressLookup = ''
  network.change(true)
  await storage.clear()
}

export async function startClient(): Promise<void> {
  await storage.load()
  place = document.body.appendChild(document.createElement('div'))
  client = createApp(App)
  client.mount(place)
  await vi.waitFor(() => expect(findView(ENTRY)).toBeDefined())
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

/** What arrived at a path of the stand-in server. */
export async function arrived(path: string): Promise<Arrival[]> {
  const all: Arrival[] = await (await fetch(`${settings.directoryServer}/test/requests`)).json()
  return all.filter(arrival => arrival.path === path)
}
