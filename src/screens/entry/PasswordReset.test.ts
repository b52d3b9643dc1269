import { beforeEach, expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { network, openView } from '#platform'
import { arrived, breakServer, startClient } from '#tests/client'
import { dialog } from '#tests/user'

const RESET = '/api/Users/PostResetPwd'

async function reset(telno: string): Promise<void> {
  await page.getByPlaceholder('请输入手机号码').fill(telno)
  await page.getByRole('button', { name: '提交' }).click()
}

beforeEach(async () => {
  await startClient()
  await expect.element(page.getByRole('button', { name: '登录', exact: true })).toBeVisible()
  await openView('pages/user-Resetpwd')
})

test('where several accounts use the number, the chosen one gets the new password', async () => {
  await reset('13900000001')
  await dialog.getByRole('button', { name: '是' }).click()
  await page.getByText('mnt (刘官医) - 官方兽医').click()
  await expect.element(dialog).toHaveTextContent('密码重置成功，请重新登录！')
  const sent = (await arrived(RESET)).map(({ values }) => values)
  expect(sent).toEqual([
    Object.entries({ telno: '13900000001', userid: '', appflag: 'TOLVA' }),
    Object.entries({ telno: '', userid: 'user-mnt', appflag: 'TOLVA' }),
  ])
  await dialog.getByRole('button').click()
  await expect.element(page.getByRole('button', { name: '登录', exact: true })).toBeVisible()
})

test('a number that is none is not sent', async () => {
  await reset('1390000000')
  await expect.element(page.getByText('请输入正确的手机号码')).toBeVisible()
  expect(await arrived(RESET)).toEqual([])
})

test('without a network, or refused, the number stays for another try', async () => {
  await breakServer({ path: RESET, body: '{"status":-1,"msg":""}' })
  await reset('13900000001')
  network.change(false)
  await dialog.getByRole('button', { name: '是' }).click()
  await expect.element(dialog).toHaveTextContent('网络无连接，暂时无法重置密码！')
  await dialog.getByRole('button').click()
  network.change(true)
  await page.getByRole('button', { name: '提交' }).click()
  await dialog.getByRole('button', { name: '是' }).click()
  await expect.element(dialog).toHaveTextContent('操作失败，请稍后重试！')
})
