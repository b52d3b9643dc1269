import { beforeEach, expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { storage } from '#platform'
import { getState } from '#requests'
import { arrivalAt, breakServer, logIn, restartClient, startClient } from '#tests/client'
import { button, input } from '#tests/user'

const settingsTab = page.getByRole('tab', { name: '设置' })

beforeEach(async () => {
  await logIn('met')
  await startClient()
  await settingsTab.click()
})

async function logInAgain(password: string): Promise<void> {
  await input('请输入密码').fill(password)
  await button('登录').click()
}

test('whoever logs out is out, also after a restart and when the server does not answer', async () => {
  await breakServer({ path: '/api/Users/GetSignout', held: true })
  await button('退出登录').click()
  await button('退出').click()
  // Whoever ends the client now is out, too.
  expect(await arrivalAt('/api/Users/GetSignout')).toContain('userid=user-met')
  await expect.element(page.getByText('正在退出…')).toBeVisible()
  expect(getState()).toEqual({})
  await expect.element(button('登录'), { timeout: 20_000 }).toBeVisible()
  await restartClient()
  await expect.element(button('登录')).toBeVisible()
})

test('a changed password is the one that counts from then on', async () => {
  await page.getByText('修改密码').click()
  await input('原密码').fill('123456')
  await input('新密码').fill('new secret')
  await input('再次输入新密码').fill('newsecret')
  await button('提交').click()
  await expect.element(page.getByText('新密码不能包含空格')).toBeVisible()
  await button('确定').click()
  await input('新密码').fill('newsecret')
  await button('提交').click()
  await expect.element(page.getByText('密码修改成功')).toBeVisible()

  await button('退出登录').click()
  await button('退出').click()
  await logInAgain('123456')
  await button('知道了').click()
  await logInAgain('newsecret')
  await expect.element(settingsTab).toBeVisible()
})

test('a new phone number needs the code that was sent to it', async () => {
  await page.getByText('13900000001').click()
  await input('新手机号').fill('13800000009')
  await button('获取验证码').click()
  await expect.element(page.getByText('秒后可重发')).toBeVisible()
  await input('短信验证码').fill('9999')
  await input('登录密码').fill('123456')
  await button('提交').click()
  await expect.element(page.getByText('验证码错误！')).toBeVisible()
  await button('确定').click()
  await input('短信验证码').fill('1234')
  await button('提交').click()
  await expect.element(page.getByText('13800000009')).toBeVisible()
  await storage.written()
  expect(getState().mobile).toBe('13800000009')
})
