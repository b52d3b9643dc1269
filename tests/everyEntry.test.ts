import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { back, isWaiting } from '#platform'
import { startClient } from './client'
import { enter } from './user'

// Some kinds of users have no menu of their own yet.
test.for([
  ['met', true],
  ['mnt', true],
  ['gly', true],
  ['multi', true],
  ['truck', true],
  ['slsy', true],
  ['tz', true],
  ['qov', true],
  ['ym', true],
  ['fw', true],
  ['sl', true],
] as const)('%s opens every entry and comes back', { timeout: 180_000 }, async ([account, hasMenu]) => {
  const complaints = [vi.spyOn(console, 'error'), vi.spyOn(console, 'warn')]
  await startClient()
  await enter(account)

  let opened = 0
  for (const tab of page.getByRole('tab').elements()) {
    ;(tab as HTMLElement).click()
    await settled('')
    opened += await openEntries([])
  }
  expect(opened > 0).toBe(hasMenu)
  expect(complaints.flatMap(({ mock }) => mock.calls)).toEqual([])
})

const views = () => document.querySelectorAll('.view').length

const onScreen = (selector: string): HTMLElement[] =>
  [...document.querySelectorAll<HTMLElement>(`.view:last-of-type ${selector}`)].filter(found => found.checkVisibility())

/** Taps every entry on the screen, and those of the menus behind them. */
async function openEntries(way: string[]): Promise<number> {
  const entries = () => onScreen(':is(.menu-tile, .menu-figures, .menu .van-cell--clickable)')
  const before = views()
  let opened = 0
  for (let place = 0; place < entries().length; place++) {
    const entry = entries()[place]
    const here = [...way, entry?.textContent]
    const name = here.join(' › ')
    entry?.click()
    await settled(name)
    opened++
    if (views() > before) opened += await openEntries(here as string[])
    for (let step = 0; step < 5 && (views() > before || document.querySelector('.dialog')); step++) {
      back()
      await settled(name)
    }
    expect(views(), name).toBe(before)
  }
  return opened
}

/** Nothing is waited for any more, neither by the client nor within the screen. */
async function settled(name: string): Promise<void> {
  await new Promise(requestAnimationFrame)
  const done = () => !isWaiting() && !onScreen('.van-loading').length
  await vi.waitFor(() => expect(done(), `${name} goes on waiting`).toBe(true), { timeout: 8000, interval: 10 })
}
