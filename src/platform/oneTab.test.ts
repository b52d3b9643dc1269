import { afterEach, expect, test, vi } from 'vitest'
import { oneTab } from './oneTab'
import { storage } from './storage'

/** Another tab shares the lock with this one, but not its mark. */
const asAnotherTab = (): void => sessionStorage.clear()

afterEach(asAnotherTab)

test('a second tab is kept out, but not a slow first one or a reload; the tab that is replaced hears of it and stores nothing more', async () => {
  const firstLost = vi.fn()
  // On a busy phone every time limit is over before the browser has answered.
  const slow = vi.spyOn(AbortSignal, 'timeout').mockReturnValue(AbortSignal.abort())
  expect(await oneTab.claim(firstLost)).toBe(true)
  slow.mockRestore()
  storage.set('draft', 'the first')
  const marks = { ...sessionStorage }

  asAnotherTab()
  expect(await oneTab.claim(vi.fn())).toBe(false)
  expect(firstLost).not.toHaveBeenCalled()

  // The page before the reload hasn't let go yet.
  Object.assign(sessionStorage, marks)
  expect(await oneTab.claim(vi.fn())).toBe(true)
  await vi.waitFor(() => expect(firstLost).toHaveBeenCalledOnce())
  storage.set('draft', 'stale')
  await storage.load()
  expect(storage.get('draft')).toBe('the first')
})
