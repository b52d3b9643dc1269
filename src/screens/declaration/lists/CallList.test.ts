/*
 * Walks in a browser from the menu to the waiting calls, on to the declaration form and back, and
 * then to the log, which the same screen draws.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { startClient } from '#tests/client'
import { button, enter, listed } from '#tests/user'

test('a waiting call opens the declaration for its farm; the log also has those that were dealt with', async () => {
  await startClient()
  await enter('mnt')
  await page.getByRole('button', { name: '动物检疫' }).click()
  await page.getByRole('button', { name: '待申报' }).click()
  await expect.poll(() => listed.getByRole('button').all()).toHaveLength(2)
  await listed.getByText('青山牛场').click()
  await expect.element(page.getByLabelText('养殖户')).toHaveValue('青山牛场')
  // The number has come from the call's `shenbao_num`, through the `info` text, into the form.
  await expect.element(page.getByPlaceholder('数量')).toHaveValue('35')
  await button('返回').click()
  await expect.element(listed).toBeVisible()
  await button('返回').click()
  await page.getByText('呼叫记录').click()
  await expect.element(listed.getByRole('button', { name: /何氏蛋鸡场 已申报/ })).toBeVisible()
})
