import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { runtime } from '#platform'
import { startClient } from '#tests/client'
import { dial, dialAny, dialBusiness } from './dial'

test.for([
  ['13900001101', true, true, true],
  ['028612345678', false, true, true],
  ['028-61234567', false, true, true],
  ['6123 4567', false, false, true],
  ['-', false, false, false],
  [null, false, false, false],
] as const)(
  '%s is called as a mobile number: %s, as that of a business: %s, as any other: %s',
  async ([number, mobile, business, any]) => {
    await startClient()
    const called = vi.spyOn(runtime, 'dial').mockImplementation(() => {})
    dial(number)
    expect(called).toHaveBeenCalledTimes(mobile ? 1 : 0)
    if (!mobile) await page.getByRole('button', { name: '知道了' }).click()
    called.mockClear()
    dialBusiness(number)
    expect(called).toHaveBeenCalledTimes(business ? 1 : 0)
    if (!business) await expect.element(page.getByText(/^不能拨打！无电话号码/)).toBeVisible()
    called.mockClear()
    dialAny(number)
    expect(called).toHaveBeenCalledTimes(any ? 1 : 0)
  },
)
