import { type Address, openView } from '#platform'
import { app } from '#requests'
import { settings } from '#settings'

/** What a file in inside/ measures, in a client of its own that has just started. */
export interface Measure {
  /** With its unit. */
  name: string
  /** The most that the figure may be. */
  limit: number
  /** The same on a cheap phone, whose processor is four times slower; without it the measure isn't taken there. */
  slowed?: number
  /** Who is logged in; the farmer where a measure says nothing. */
  account?: string
  /** Of several figures, each under the name of what it measures, the greatest counts. */
  take(): Promise<number | Map<string, number>>
}

/** What people put up with on a cheap phone, in ms. */
export const SLOWED = { opening: 400, key: 16 }

export const measure = (own: Measure): Measure => own

export async function logIn(account: string): Promise<void> {
  const phone = { ipinfo: '', phoneinfo: '', area_id: '', area_name: '' }
  const failure = await new Promise<unknown>(done => app.login({ account, pwd: '123456', ...phone }, done))
  if (failure) throw new Error(`${account} at ${settings.directoryServer}: ${failure}`)
}

export const frame = (): Promise<number> => new Promise(requestAnimationFrame)
export const median = (times: number[]): number => [...times].sort((a, b) => a - b)[times.length >> 1] ?? 0

/** How long a view takes from the call until it is drawn, the median of many. */
export async function opening(address: Address, times: number): Promise<number> {
  const taken: number[] = []
  for (let round = 0; round < times + 5; round++) {
    const start = performance.now()
    const view = await openView(address)
    document.body.getBoundingClientRect()
    if (round >= 5) taken.push(performance.now() - start)
    view?.close()
    await frame()
  }
  return median(taken)
}

/** The longest time for which nothing could be drawn while something runs. */
export async function longestFrame(run: () => Promise<unknown>): Promise<number> {
  let [longest, running] = [0, true]
  let last = await frame()
  const watching = (async () => {
    while (running) {
      const now = await frame()
      longest = Math.max(longest, now - last)
      last = now
    }
  })()
  await run()
  running = false
  await watching
  return longest
}
