import { afterEach, beforeEach, vi } from 'vitest'
import { type Locator, page, utils } from 'vitest/browser'
import '../src/theme.css'
import { isWaiting, runtime } from '#platform'
import { becomeOlder, LATER } from './built/olderPhone'
import { endClient, newWorld, restartClient } from './client'
import { PATIENCE } from './patience'

becomeOlder(LATER)

// The client's log of its requests. It goes on when a test has ended, so no test can silence it.
console.info = () => {}
// A failure says what stood on the screen, in place of the elements of the whole page.
utils.configurePrettyDOM({ maxLength: 0 })

const { waitFor, waitUntil } = vi
vi.waitFor = (callback, options) => waitFor(callback, options ?? { timeout: PATIENCE })
vi.waitUntil = (callback, options) => waitUntil(callback, options ?? { timeout: PATIENCE })

// On a phone that does nothing else, the client gives up a place or an answer after a few seconds. Here they only take longer.
const { timeout } = AbortSignal
AbortSignal.timeout = time => timeout.call(AbortSignal, time < 1000 ? time : Math.max(time, PATIENCE))
const { getCurrentPosition } = Geolocation.prototype
Geolocation.prototype.getCurrentPosition = function (tell, fail, options) {
  getCurrentPosition.call(this, tell, fail, { ...options, timeout: PATIENCE })
}

/** A restart that is still under way when its test ends would put a second client into the next one. */
let restarting: Promise<void> | undefined

beforeEach(async () => {
  // A tap counts for five seconds, in which a busy machine gets no file.
  vi.spyOn(navigator.userActivation, 'isActive', 'get').mockReturnValue(true)
  // A page that reloads would take the test with it.
  vi.spyOn(runtime, 'restart').mockImplementation(() => {
    restarting = restartClient()
    return restarting
  })
  await newWorld()
})

afterEach(async ({ task }) => {
  for (const failure of task.result?.errors ?? []) failure.message += screenText()
  await restarting?.catch(() => {})
  endClient()
  vi.restoreAllMocks()
})

/** What the user reads at this moment: the beginning of the view in front, and of each dialog and notice over it. */
const screenText = (): string =>
  [...document.querySelectorAll<HTMLElement>('.view:not([inert]), .dialog, .toast')]
    // biome-ignore lint/performance/useDomNodeTextContent: what can't be seen wasn't said.
    .map(({ innerText }) => `\nthe screen said: ${innerText.replace(/\s+/g, ' ').slice(0, 500)}`)
    .join('')

// Without a user there is nobody to choose files; tests hand them over themselves.
const press = HTMLInputElement.prototype.click
HTMLInputElement.prototype.click = function () {
  if (this.type !== 'file') press.call(this)
}

// Nobody writes in a field that lies under the sign of waiting; the driver of the browser would.
const locator: Pick<Locator, 'fill'> = Object.getPrototypeOf(page.getByText(''))
const { fill } = locator
locator.fill = async function (...given) {
  await vi.waitUntil(() => !isWaiting())
  await fill.apply(this, given)
}
