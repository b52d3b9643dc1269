/*
 * Checks in a running client what a renewal does to the user's state, to the requests that reach
 * the server and to the dialogs. Each test begins logged in with a menu open, plants its faults
 * with `breakServer`, and then renews, either by calling `pulldownRefresh` on a view or through
 * `readUser` and `renewSession` directly. Where a test must tell a new request from earlier ones,
 * it counts those that arrived before.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { call, openView, position, storage } from '#platform'
import { app, ask, getState, updateState } from '#requests'
import { settings } from '#settings'
import { answerNow, arrived, breakServer, logIn, restartClient, startClient } from '#tests/client'
import { dialog } from '#tests/user'
import { orLogin, readUser, renewSession } from './renewal'

const SERVER = '/api/Base/GetServerAddr'
const USER = '/api/Users/GetUserInfo'
const MENU = 'index-menu-contact'

const loginButton = page.getByRole('button', { name: '登录', exact: true })

beforeEach(async () => {
  await logIn('mnt')
  await startClient()
  // The menu is opened only once the home stands.
  await expect.element(page.getByRole('tab', { name: '首页' })).toBeVisible()
  await openView(`pages/${MENU}`)
})

afterEach(() => {
  // The settings outlive a test, and one test below changes the edition.
  settings.edition = 'TOLVA'
})

test('pulling a menu down reads the user anew and shows what he may see now', async () => {
  // Emptied first, so that 'manager_info' can only come from a new reading.
  updateState('priv', { list: [], side: [] })
  call(MENU, 'pulldownRefresh')
  await vi.waitFor(() => expect(getState().priv?.list).toContain('manager_info'))
  // Looks at the second request for the server. The default lets the expectation fail, and not the
  // destructuring, when there was none.
  const [, { values } = { values: [] }] = await arrived(SERVER)
  expect(values).toEqual([['area_id', '']])
})

test.for([
  ['another server', { path: SERVER, body: '"https://other.example"' }, '服务器地址变更，请重新登录'],
  ['a lost login', { path: USER, body: '{"status":-9}' }, '您的账号在其他地方登录了或登录状态失效，请重新登录！'],
] as const)('%s ends in a new login', async ([, fault, text]) => {
  await breakServer({ times: 1, ...fault })
  call(MENU, 'pulldownRefresh')
  await expect.element(dialog).toHaveTextContent(text)
  // The user is still there while the dialog stands; only confirming it empties the state.
  expect(getState().userid).toBe('user-mnt')
  await dialog.getByRole('button').click()
  await expect.element(loginButton).toBeVisible()
  expect(getState()).toEqual({})
})

test('a user who was being read when his login was refused does not get in again', async () => {
  const asked = (await arrived(USER)).length
  // The first reading is held back and the next is refused, so the good answer arrives after the
  // refusal.
  await breakServer({ path: USER, times: 1, held: true }, { path: USER, body: '{"status":-9}' })
  const reading = readUser(ask)
  // The held request must have arrived before the next is sent, or the two could swap their
  // faults.
  await vi.waitFor(async () => expect(await arrived(USER)).toHaveLength(asked + 1))
  await ask(app.GetUserInfo, [])
  await answerNow()
  expect(await reading).toBe(false)
  // The late answer must not bring back the token that the refusal cleared.
  expect(getState()).toMatchObject({ userid: 'user-mnt', token: '' })
  await dialog.getByRole('button').click()
  await expect.element(loginButton).toBeVisible()
})

test.for([
  { path: USER, status: 500 },
  { path: USER, body: '' },
  { path: USER, body: '{"status":1}' },
  { path: USER, body: '{"status":1,"result":{"userid":null}}' },
])('a user who can not be read stays as he was', async fault => {
  await breakServer(fault)
  const before = getState()
  const asked = (await arrived(USER)).length
  call(MENU, 'pulldownRefresh')
  await vi.waitFor(async () => expect(await arrived(USER)).toHaveLength(asked + 1))
  // Arrival of the request doesn't mean its answer has been handled, and there is no visible
  // change to wait for, so a short pause gives a wrong update time to show.
  await new Promise(resolve => setTimeout(resolve, 100))
  expect(getState()).toEqual(before)
})

// A refusal without a message gets a fixed text; the server's own message is shown when it sends
// one.
test.for([
  ['{"status":-9}', '登录状态失效，请重新登录！'],
  ['{"status":-1,"msg":"账号已停用"}', '账号已停用'],
] as const)('a home may send a user away to whom the server answers %s', async ([body, text]) => {
  await breakServer({ path: USER, body })
  expect(await renewSession(ask, orLogin)).toBe(false)
  await expect.element(dialog).toHaveTextContent(text)
  await dialog.getByRole('button').click()
  await expect.element(loginButton).toBeVisible()
})

test.for([
  { status: 502 },
  { body: 'null' },
  { body: '{"status":-1}' },
  { delay: 9000, status: 502 },
  { body: '<html>' },
] as const)('where the directory answers %o, the user is still read from the last server', async fault => {
  await breakServer({ path: SERVER, times: 5, ...fault })
  // A stale name shows that the user was really read, since a failed reading would leave it.
  updateState('username', 'old')
  expect(await renewSession(ask)).toBe(true)
  expect(getState().username).toBe('刘官医')
  expect(dialog.query()).toBeNull()
  expect(storage.get('$Kestrav_server')).not.toBe('')
})

test('pulling down asks for the server of the region in which the edition started', async () => {
  settings.edition = 'MERIX'
  await restartClient()
  expect(await renewSession(ask)).toBe(true)
  // The last two requests are those of the restart and of the renewal, and both must name the same
  // region. Each request lists pairs of name and value, of which the first pair's value is taken.
  const asked = (await arrived(SERVER)).slice(-2).map(({ values }) => values[0]?.[1])
  expect(asked).toEqual(Array(2).fill('00000000-0000-0000-0000-000000000001'))
})

test('role ETUSER is not read again', async () => {
  updateState('rolecode', 'ETUSER')
  const asked = (await arrived(USER)).length
  // Awaited, so the count is compared after the refresh has ended.
  await call(MENU, 'pulldownRefresh')
  expect(await arrived(USER)).toHaveLength(asked)
})

test('the home reminds a user who forbids the position, and goes on', async () => {
  vi.spyOn(position, 'denied').mockResolvedValue(true)
  updateState('username', 'old')
  call('index-list-home', 'pulldownRefresh')
  await expect.element(dialog).toHaveTextContent('您禁用了定位权限，请启用！')
  // The dialog is still open here, so the new name proves that the renewal didn't wait for it.
  await vi.waitFor(() => expect(getState().username).toBe('刘官医'))
  expect(storage.get('$Kestrav_server')).not.toBe('')
})
