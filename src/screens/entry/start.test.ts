import { beforeEach, expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { device, network, runtime, storage, uploader } from '#platform'
import { app, ask, getState, ownText, setState, updateState } from '#requests'
import { settings } from '#settings'
import { answerNow, arrived, breakServer, logIn, restartClient, startClient } from '#tests/client'
import { dismiss } from '#tests/user'
import { post } from '../../requests/core/operation'
import { isLoggedIn } from './start'

const DIRECTORY = '/api/Base/GetServerAddr'
const USER = '/api/Users/GetUserInfo'
const form = page.getByRole('button', { name: '登录', exact: true })
const tabs = page.getByRole('tab', { name: '首页' })

beforeEach(() => logIn('mnt'))

test.for([
  ['an accepted login goes on', {}, tabs, ''],
  ['a server that fails has nothing against the login', { path: USER, status: 500 }, tabs, ''],
  [
    'without a directory and any known server one has to log in',
    { path: DIRECTORY, status: 500 },
    form,
    '服务器地址获取失败！',
  ],
  ['a directory that knows no address has failed', { path: DIRECTORY, body: 'null' }, form, '服务器地址获取失败！'],
] as const)('%s', async ([, fault, shown, text]) => {
  if ('path' in fault) await breakServer(fault)
  await startClient()
  await expect.element(shown).toBeInTheDocument()
  if (text) await expect.element(page.getByText(text)).toBeVisible()
  expect(getState().account).toBe('mnt')
})

test.for([
  ['at the start', false],
  ['later', true],
] as const)(
  'a login that is refused %s opens no more, and what was entered waits for its user',
  async ([, isLater]) => {
    ownText('draft').set('37 pigs')
    if (isLater) {
      await startClient()
      await expect.element(tabs).toBeVisible()
    }
    await breakServer({ path: USER, body: '{"status":-9}' })
    if (isLater) void ask(app.GetUserInfo, [])
    else await startClient()
    await expect.element(page.getByText('登录状态失效，请重新登录！')).toBeVisible()
    // Whoever ends the client now, without an answer, doesn't get in either.
    expect(isLoggedIn()).toBe(false)
    await page.getByRole('button', { name: '确定' }).click()
    await expect.element(form).toBeVisible()
    network.change(false)
    await restartClient()
    await expect.element(form).toBeVisible()
    network.change(true)
    await logIn('met')
    expect(ownText('draft').get()).toBe('')
    await logIn('mnt')
    expect(ownText('draft').get()).toBe('37 pigs')
  },
)

test('a server that refuses for another reason takes nobody his login', async () => {
  await breakServer({ path: USER, body: '{"status":-1,"msg":"维护中"}' })
  await startClient()
  await dismiss('登录状态失效，请重新登录！')
  await expect.element(form).toBeVisible()
  network.change(false)
  await restartClient()
  await expect.element(tabs).toBeVisible()
})

test('of a login that was lost when the client ended, the next user finds nothing', async () => {
  updateState('token', '')
  await startClient()
  await expect.element(form).toBeVisible()
  expect(getState()).toEqual({})
})

test('without a network a login goes on from what is stored', async () => {
  const server = storage.get('$Kestrav_server')
  network.change(false)
  await startClient()
  await expect.element(tabs).toBeVisible()
  expect(await arrived(DIRECTORY)).toEqual([])
  expect(storage.get('$Kestrav_server')).toBe(server)
})

test.for([
  ['that fails', { status: 502 }],
  ['that refuses', { body: '{"status":-1,"msg":"维护中"}' }],
  ['in whose place a network wants a login', { body: '<html>' }],
  ['that names no address', { body: '"not found"' }],
] as const)('a directory %s ends no login, and lets the user in again', async ([, fault]) => {
  await startClient()
  await expect.element(tabs).toBeVisible()
  const server = storage.get('$Kestrav_server')
  await breakServer({ path: DIRECTORY, ...fault })
  await restartClient()
  await expect.element(tabs).toBeVisible()
  expect(storage.get('$Kestrav_server')).toBe(server)

  setState({})
  await restartClient()
  await page.getByPlaceholder('请输入密码').fill('123456')
  await form.click()
  await expect.element(tabs).toBeVisible()
})

test('a phone that only seems connected goes on too, with the server found last', async () => {
  await startClient()
  await expect.element(tabs).toBeVisible()
  const server = storage.get('$Kestrav_server')
  settings.directoryServer = 'http://localhost:1'
  await restartClient()
  await expect.element(tabs).toBeVisible()
  expect(storage.get('$Kestrav_server')).toBe(server)
})

test('nobody waits longer than 8 s for servers, but what they say later counts', async () => {
  await startClient()
  await expect.element(tabs).toBeVisible()
  await breakServer({ path: DIRECTORY, held: true }, { path: USER, body: '{"status":-9}' })
  await restartClient()
  const refusal = page.getByText('登录状态失效，请重新登录！')
  await expect.element(tabs).toBeVisible()
  expect(refusal.query()).toBeNull()
  await answerNow()
  await refusal.click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect.poll(getState).toEqual({})
})

const sendings: [string, (address: string) => unknown][] = [
  ['with pictures', address => uploader.send({ address, parts: [['text', '1']] })],
  ['without', () => ask(post('Test/Post').with(), [])],
]

test.for(sendings)(
  'who was sending a record %s when the client ended reads once that it may have arrived',
  async ([, send]) => {
    await startClient()
    await breakServer({ path: '/api/Test/Post', held: true })
    const sent = send(`${settings.directoryServer}/api/Test/Post`)
    await storage.written()
    await restartClient()
    await page.getByText('上次提交时客户端中断，记录可能已经保存。').click()
    await page.getByRole('button', { name: '确定' }).click()
    await restartClient()
    await expect.element(tabs).toBeVisible()
    expect(page.getByRole('alertdialog').query()).toBeNull()
    uploader.newest?.over.abort()
    await answerNow()
    await sent
  },
)

test.for([
  [1, true],
  [3, false],
] as const)('usage errors %s days old are kept: %s', async ([days, kept]) => {
  const errors = JSON.stringify([{ time: '2020-01-01 08:00:00' }, { time: new Date(Date.now() - days * 864e5) }])
  storage.set('$Errloguser-mnt', errors)
  await startClient()
  expect(storage.get('$Errloguser-mnt')).toBe(kept ? errors : '')
})

test('the client calls itself the same at every start', async () => {
  await startClient()
  await restartClient()
  expect(runtime.userAgent).toBe(`$$${device.facts().id}##${navigator.userAgent}`)
})
