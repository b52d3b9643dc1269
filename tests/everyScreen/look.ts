import { vi } from 'vitest'
import { addRoutes, http, isWaiting, position } from '#platform'
import { PATIENCE } from '../patience'
import { tables } from './parties'

const topView = () => [...document.querySelectorAll<HTMLElement>('.view')].at(-1)

export const onScreen = (selector: string): HTMLElement[] =>
  [...(topView()?.querySelectorAll<HTMLElement>(selector) ?? [])].filter(found => found.checkVisibility())

export const isAsking = (): boolean => !!document.querySelector('.dialog')

let underWay = 0

/** What the driver waits for before it goes on. */
export const counted =
  <Values extends unknown[], Result>(load: (...values: Values) => Promise<Result>) =>
  (...values: Values): Promise<Result> => {
    underWay++
    return load(...values).finally(() => underWay--)
  }

/** Some screens and replies come without an indicator; on a busy machine they would come after the walk has gone on. */
export function watchLoads(): void {
  for (const [address, load] of Object.values(tables).flatMap(table => Object.entries(table.default))) {
    addRoutes({ [address]: counted(load as () => Promise<unknown>) })
  }
  aroundRequests(counted)
  const fix = counted(behind(position.fix))
  vi.spyOn(position, 'fix').mockImplementation(fix)
}

type Send = typeof http.send

/** What a spy has taken the place of, or stands there without one. */
const behind = <Call extends (...values: never[]) => unknown>(call: Call): Call =>
  vi.isMockFunction(call) ? (call.getMockImplementation() as Call) : call

/** Puts something around every request of this test, and around what stands there already. */
export function aroundRequests(change: (send: Send) => Send): void {
  const send = change(behind(http.send))
  vi.spyOn(http, 'send').mockImplementation(send)
}

export const isBusy = (): boolean => underWay > 0 || isWaiting() || onScreen('.van-loading, .van-skeleton').length > 0

export const comesTrue = (condition: () => unknown): Promise<boolean> =>
  vi.waitUntil(condition, { timeout: PATIENCE, interval: 5 }).then(Boolean, () => false)

/** Until nothing is waited for from one frame to the next: one step of a screen often starts another. */
export async function settled(): Promise<boolean> {
  do {
    if (isBusy() && !(await comesTrue(() => !isBusy()))) return false
    await new Promise(requestAnimationFrame)
  } while (isBusy())
  return true
}

/** More than its title bar. */
function showsSomething(): boolean {
  // biome-ignore lint/performance/useDomNodeTextContent: hidden text doesn't count
  const [all = '', title = ''] = [topView(), onScreen('.page-bar')[0]].map(part => part?.innerText)
  return !!all.replace(title, '').trim() || onScreen('canvas, img, video, iframe, input, [role=button]').length > 0
}

/** Tables and rows of tabs slide within a frame of their own; these must not. */
const PAGES = '.page-content, .page-bar, .page-footer, .paged-rows, .paged-bar, .menu, .container'

/** The browser would offer what is typed there to the next user of the phone. */
const REMEMBERED =
  'input:not([type=radio], [type=checkbox], [type=file], [readonly], [autocomplete]), textarea:not([readonly], [autocomplete])'

/** What is wrong with the screen that is on top. */
export async function flaws(): Promise<string[]> {
  if (!(await settled())) return ['goes on waiting']
  if (!isAsking() && !(await comesTrue(showsSomething))) return ['is blank']
  const wide = [document.documentElement, topView(), ...onScreen(PAGES)]
    .filter(part => part && part.scrollWidth > part.clientWidth + 1)
    .map(part => `is pushed sideways to ${part?.scrollWidth} px in "${part?.className}"`)
  const remembered = [...document.querySelectorAll<HTMLInputElement>(REMEMBERED)]
  return [...wide, ...remembered.map(field => `lets the browser remember "${field.placeholder || field.ariaLabel}"`)]
}
