import { beforeEach, expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { call, ENTRY, findView, network, storage } from '#platform'
import { app, getState } from '#requests'
import { arrived, breakServer, restartClient, startClient } from '#tests/client'
import { dialog } from '#tests/user'

const LOGIN = '/api/Users/GetLogin'
const account = page.getByPlaceholder('请输入账号')
const button = page.getByRole('button', { name: '登录', exact: true })
const home = page.getByRole('tab', { name: '首页' })

const serverFound = () => vi.waitUntil(() => storage.get('$Kestrav_server'))

async function logIn(name: string, password = '123456'): Promise<void> {
  await account.fill(name)
  await page.getByPlaceholder('请输入密码').fill(password)
  await button.click()
}

beforeEach(async () => {
  await startClient()
  await expect.element(button).toBeVisible()
})

test('a user logs in, and the client remembers the account but not the password', async () => {
  await serverFound()
  await logIn(' mnt ', ' 123456 ')
  await expect.element(home).toBeVisible()
  expect(getState()).toMatchObject({ account: 'mnt', userType: 'MNT' })
  expect(app.lastAccount.get()).toEqual({ account: 'mnt', area_id: '', area_name: '' })
  const [{ values = [] } = {}] = await arrived(LOGIN)
  expect(values.map(([name]) => name)).toEqual(['cid', 'push_token', 'account', 'pwd', 'ip', 'phoneinfo'])
  expect(Object.fromEntries(values).phoneinfo).toMatch(/^TOLVA; 2\.6\.1; [\w-]+; .*\/.*; .+ .*\/.*$/)
})

test('the Enter key of the keyboard logs in', async () => {
  await serverFound()
  await account.fill('mnt')
  await page.getByPlaceholder('请输入密码').fill('123456')
  await userEvent.keyboard('{Enter}')
  await expect.element(home).toBeVisible()
})

test.for([
  ['', '123456', '请输入账号'],
  ['mnt', '   ', '请输入密码'],
  ['mnt', 'wrong', '账号或密码错误！'],
])('"%s" with "%s" stays on the form: %s', async ([name, password, text]) => {
  await serverFound()
  await logIn(name as string, password)
  await expect.element(page.getByText(text as string, { exact: true })).toBeVisible()
  await expect.element(button).toBeInTheDocument()
  expect(getState()).toEqual({})
})

test('without a network nothing is sent', async () => {
  await serverFound()
  network.change(false)
  await logIn('mnt')
  await expect.element(dialog).toHaveTextContent('网络无连接，暂时无法登录！')
  expect(await arrived(LOGIN)).toEqual([])
})

test('without a server the user can have it looked for again', async () => {
  await serverFound()
  storage.set('$Kestrav_server', '')
  await logIn('mnt')
  await expect.element(dialog).toHaveTextContent('服务器地址错误，请点击确认重新获取！')
  await dialog.getByRole('button').click()
  await serverFound()
  await button.click()
  await expect.element(home).toBeVisible()
})

test('whoever is faster than the search for the server waits for it', async () => {
  await breakServer({ path: '/api/Base/GetServerAddr', delay: 1500 })
  await restartClient()
  await logIn('mnt')
  await expect.element(home).toBeVisible()
})

test('a directory that is silent for more than 8 s keeps nobody out whose server was found before', async () => {
  await serverFound()
  await breakServer({ path: '/api/Base/GetServerAddr', delay: 25_000, body: '"http://localhost:1"' })
  await restartClient()
  await logIn('mnt')
  await expect.element(home).toBeVisible()
})

test('whoever signed up elsewhere is logged in at once', async () => {
  await serverFound()
  call(ENTRY, 'fillinTelno', JSON.stringify({ telno: 'met', password: '123456' }))
  await expect.element(home).toBeVisible()
})

test('a vet-drug business enters only with the terms accepted, also after a restart', async () => {
  await serverFound()
  await logIn('slsy2')
  await expect.element(page.getByText('登录使用协议', { exact: true })).toBeVisible()
  await restartClient()
  await serverFound()
  await logIn('slsy2')
  await page.getByRole('button', { name: '拒绝' }).click()
  await expect.element(page.getByText('您已拒绝登录使用协议!')).toBeVisible()
  expect(getState()).toEqual({})

  await button.click()
  await breakServer({ path: '/api/SyUser/AgreeAppXieYi', times: 1, body: '{"result":-1,"message":"暂不开放"}' })
  await page.getByRole('button', { name: '同意' }).click()
  await expect.element(dialog).toHaveTextContent('暂不开放')
  await dialog.getByRole('button').click()
  await page.getByRole('button', { name: '同意' }).click()
  await expect.element(home).toBeVisible()
})

test('a vet-drug business with an incomplete licence is asked to complete it', async () => {
  await serverFound()
  const result = { userid: 'u1', token: 't', userType: 'SLSY', agree_app: 1, lic_state: 3, cp_guid: 'drug-01' }
  await breakServer({ path: LOGIN, body: JSON.stringify({ status: 1, result }) })
  await logIn('slsy')
  await expect.element(home).toBeVisible()
  await expect.element(dialog).toHaveTextContent('您的证件信息不完整，是否去完善信息？')
  await dialog.getByRole('button', { name: '确认' }).click()
  const detail = await vi.waitUntil(() => findView('cp_detail_info_SLSY'))
  expect(detail.extras).toEqual({ data_id: 'drug-01', task_guid: '0', cp_type_id: '', title: '信息管理' })
})
