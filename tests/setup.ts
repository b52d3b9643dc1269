import { afterEach, beforeEach, vi } from 'vitest'
import '../src/theme.css'
import { runtime } from '#platform'
import { endClient, newWorld, restartClient } from './client'

// A machine that does other things too is no fault of the client.
const PATIENCE = { timeout: 10_000 }
const { waitFor, waitUntil } = vi
vi.waitFor = (callback, options) => waitFor(callback, options ?? PATIENCE)
vi.waitUntil = (callback, options) => waitUntil(callback, options ?? PATIENCE)

beforeEach(async () => {
  vi.spyOn(console, 'info').mockImplementation(() => {})
  // A page that reloads would take the test with it.
  vi.spyOn(runtime, 'restart').mockImplementation(restartClient)
  await newWorld()
})

afterEach(() => {
  endClient()
  vi.restoreAllMocks()
})

// Without a user there is nobody to choose files; tests hand them over themselves.
const press = HTMLInputElement.prototype.click
HTMLInputElement.prototype.click = function () {
  if (this.type !== 'file') press.call(this)
}
