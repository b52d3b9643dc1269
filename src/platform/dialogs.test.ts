/*
 * Plays a user who answers or turns back from dialogs, which share one queue and are drawn one at
 * a time.
 */
import { beforeEach, expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { startClient } from '#tests/client'
import { alert, back, chooseFrom, confirm, openView, prompt } from '.'

beforeEach(startClient)

const press = (name: string) => page.getByRole('button', { name, exact: true }).click()

test('dialogs wait for each other and outlive the view that asked', async () => {
  const view = await openView('index')
  // Not awaited here: the promise settles only once the button is pressed further down.
  const first = alert('先看这个')
  const second = confirm('再答这个')
  view?.close()
  await expect.element(page.getByText('先看这个')).toBeVisible()
  expect(page.getByText('再答这个').query()).toBeNull()
  await press('确定')
  await first
  await expect.element(page.getByText('再答这个')).toBeVisible()
  await press('是')
  expect(await second).toBe(true)
})

test('turning back is no choice', async () => {
  const answer = confirm('提交吗？')
  const sheet = chooseFrom(['拍照', '相册'])
  await expect.element(page.getByText('提交吗？')).toBeVisible()
  back()
  // Turning back answers -1, which becomes undefined in `yesOrNo` and false in `confirm`.
  expect(await answer).toBe(false)
  await expect.element(page.getByText('相册')).toBeVisible()
  back()
  // The sheet hands on the bare -1, as 0 would mean its first line.
  expect(await sheet).toBe(-1)
})

test('a prompt hands back what was typed', async () => {
  const reason = prompt('请输入理由', { hint: '理由' })
  // Quotes, a line break and angle brackets must come back unchanged.
  await page.getByPlaceholder('理由').fill('"病畜"\n<重检>')
  await press('确定')
  expect(await reason).toBe('"病畜"\n<重检>')
})
