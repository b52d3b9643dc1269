import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { findView, openView, storage } from '#platform'
import { settings } from '#settings'
import { startClient } from '#tests/client'
import { button } from '#tests/user'

test('a broker proves the phone number and goes on to the own form', async () => {
  storage.set('$Kestrav_server', settings.directoryServer)
  await startClient()
  await openView('pages/user-Register')
  await page.getByPlaceholder('手机号').fill('13800000009')
  await page.getByText('动物经纪人').click()
  await page.getByPlaceholder('短信验证码').fill('9999')
  await button('下一步').click()
  await button('确定').click()
  expect(findView('cp_luru_form_jjr_register')).toBeUndefined()
  await page.getByPlaceholder('短信验证码').fill('1234')
  await button('下一步').click()
  await vi.waitFor(() => expect(findView('cp_luru_form_jjr_register')?.extras).toEqual({ telno: '13800000009' }))
  expect(findView('user-Register')).toBeDefined()
})
