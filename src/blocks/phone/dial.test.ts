import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { runtime } from '#platform'
import { startClient } from '#tests/client'
import { dial, dialBusiness } from './dial'

test.for([
  ['13900001101', true, true],
  ['028612345678', false, true],
  ['-', false, false],
  [null, false, false],
] as const)('%s is called as a mobile number: %s, as that of a business: %s', async ([number, mobile, business]) => {
  await startClient()
  const called = vi.spyOn(runtime, 'dial').mockImplementation(() => {})
  dial(number)
  expect(called).toHaveBeenCalledTimes(mobile ? 1 : 0)
  if (!mobile) await page.getByRole('button', { name: '知道了' }).click()
  called.mockClear()
  dialBusiness(number)
  expect(called).toHaveBeenCalledTimes(business ? 1 : 0)
  if (!business) await expect.element(page.getByText(/^不能拨打！无电话号码/)).toBeVisible()
})
