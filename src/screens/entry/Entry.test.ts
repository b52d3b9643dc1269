import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { back, runtime } from '#platform'
import { startClient } from '#tests/client'

test('the back key leaves the client only after a question', async () => {
  const quit = vi.spyOn(runtime, 'quit').mockResolvedValue()
  await startClient()
  back()
  await page.getByRole('button', { name: '取消' }).click()
  back()
  await expect.element(page.getByText('确定退出应用吗?')).toBeVisible()
  expect(quit).not.toHaveBeenCalled()
  await page.getByRole('button', { name: '确定' }).click()
  await vi.waitFor(() => expect(quit).toHaveBeenCalledOnce())
})
