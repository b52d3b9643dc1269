/*
 * Follows the rating screen through a success, a failure and a score of 0, then opens an earlier
 * rating from the history. Every test starts on the live screen of farm-01, with the server's
 * replies altered where needed.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { findView, isWaiting, openView } from '#platform'
import { arrived, breakServer, logIn, startClient } from '#tests/client'
import { button, listed } from '#tests/user'

const RATE = '/api/Counterpart/GetCreditRank'

beforeEach(async () => {
  await logIn('mnt')
  await startClient()
  await openView('pages/xinyong', { extras: { title: '信用评价', data_id: 'farm-01' } })
})

// Fake timers would otherwise leak into the next test, also when this one fails midway.
afterEach(() => void vi.useRealTimers())

test('the score comes at once and its items after five seconds; a score of 0 is none, and a failure changes nothing', async () => {
  // Only the two timer functions are faked, and shouldAdvanceTime lets them run on with real time,
  // so that other waiting does not stall.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true })
  await button('立即评分').click()
  await expect.element(page.getByText('90分')).toBeVisible()
  // The score is already shown, but the waiting notice stays and the items are held back until the
  // timer fires.
  expect([isWaiting(), page.getByText('基础分').query()]).toEqual([true, null])
  vi.advanceTimersByTime(5000)
  await expect.element(page.getByText('基础分')).toBeVisible()

  // A single request fails. The screen then returns before it touches score or items, so the
  // earlier items remain after the alert is confirmed.
  await breakServer({ path: RATE, times: 1, status: 500 })
  await button('立即评分').click()
  await button('确定').click()
  await expect.element(page.getByText('基础分')).toBeVisible()

  // The reply carries an item despite its score of 0; since 0 is falsy, the screen must show the
  // alert and not that item.
  await breakServer({ path: RATE, body: JSON.stringify({ rank_score: 0, crank_detail: [{ item_name: '基础分' }] }) })
  await button('立即评分').click()
  await expect.element(page.getByText('未评分')).toBeVisible()
  vi.advanceTimersByTime(5000)
  await expect.element(page.getByText('暂无评分')).toBeVisible()
  expect([isWaiting(), page.getByText('基础分').query()]).toEqual([false, null])
})

test('an earlier rating is only shown, in a view of its own', async () => {
  const live = findView('xinyong')
  await button('历史记录').click()
  await listed.getByRole('button', { name: '信用评分 85' }).first().click()
  await expect.element(page.getByText('违规1次')).toBeVisible()
  await expect.element(page.getByRole('heading', { name: /:00 信用评分/ })).toBeVisible()
  // Nothing can be rated in the earlier view, the live view is still the same one, and no request
  // for a rating was sent.
  expect([button('立即评分').query(), findView('xinyong'), await arrived(RATE)]).toEqual([null, live, []])
})
