import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { startClient } from '../../../tests/client'

test('the client starts', async () => {
  await startClient()
  await expect.element(page.getByRole('button', { name: '登录' })).toBeVisible()
})
