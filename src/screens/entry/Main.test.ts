import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { call, ENTRY, findView, storage } from '#platform'
import { getState, PLANT, updateState, WORKING_AREA } from '#requests'
import { arrived, breakServer, logIn, startClient } from '#tests/client'
import { tab } from '#tests/user'

const title = page.getByRole('heading', { level: 1 })

async function enter(account: string): Promise<void> {
  await logIn(account)
  await startClient()
  await expect.element(tab('首页')).toBeVisible()
}

test.for([
  ['met', 'pages/index-list-home', '王家湾生猪养殖场', '切换养殖场', '需求'],
  ['mnt', 'pages/index-list-home', 'Tolva', '扫一扫 青河县', '待办'],
  ['gly', 'pages/index-list-home', 'Tolva', '扫一扫 青河县', ''],
  ['tz', 'pages/index-list-tz', '青河县定点屠宰场', '青河县', ''],
  ['qov', 'pages/index-list-qov', 'Tolva', '扫一扫 青河县', ''],
  ['ym', 'pages/index-menu-fyym', 'Tolva', '扫一扫 青河县', ''],
  ['fw', 'pages/fw/index-list', 'Tolva', '扫一扫 青河县', ''],
  ['truck', 'pages/index-menu-cljg', 'Tolva', '扫一扫 青河县', ''],
  ['slsy', 'pages/index-list-sy', 'Tolva', '扫一扫 青河县', '待办'],
  ['sl', 'pages/index-list-sl', 'Tolva', '', ''],
] as const)('%s begins at %s', async ([account, home, heading, buttons, todo]) => {
  await enter(account)
  await expect.element(title).toHaveTextContent(heading)
  const shown = [...(title.element().parentElement?.querySelectorAll('button') ?? [])]
  expect(shown.map(button => button.ariaLabel ?? button.textContent).join(' ')).toBe(buttons)
  const names = page
    .getByRole('tab')
    .elements()
    .map(({ textContent }) => textContent)
  expect(names).toEqual(['首页', todo, '资讯', '设置'].filter(name => name))
  await vi.waitUntil(() => findView('pages/index-list-todo') && findView(home))
})

test('the title follows the tab, the working area and the chosen plant', async () => {
  await enter('tz')
  await tab('资讯').click()
  await expect.element(title).toHaveTextContent('资讯')
  storage.set(PLANT.name, '柳树屠宰场')
  call(ENTRY, 'change_index_title')
  await expect.element(title).toHaveTextContent('资讯')
  updateState('area_level', 2)
  await tab('首页').click()
  await expect.element(title).toHaveTextContent('屠宰管理')
  call(ENTRY, 'change_index_title')
  await expect.element(title).toHaveTextContent('柳树屠宰场')
  await expect.element(page.getByRole('button', { name: '切换', exact: true })).toBeVisible()
})

test('a long area name is cut, and the to-do tab is marked', async () => {
  await enter('slsy')
  storage.set(WORKING_AREA.name, '青河县城关镇')
  call(ENTRY, 'change_index_title')
  await expect.element(page.getByRole('button', { name: '青河县城...' })).toBeVisible()
  call(ENTRY, 'displayPoint', 'on')
  await vi.waitFor(() => expect(tab('待办').element().querySelector('.van-badge--dot')).not.toBeNull())
  await vi.waitFor(() => {
    // What waits for this user is counted meanwhile, and marks the tab, too.
    call(ENTRY, 'displayPoint', 'off')
    expect(tab('待办').element().querySelector('.van-badge--dot')).toBeNull()
  })
})

const CHANGE = '/api/Users/GetChgRole'

async function changeRole(): Promise<void> {
  await page.getByRole('button', { name: '当前用户：多面手 [官方兽医]' }).click()
  await page.getByRole('button', { name: '驻场兽医' }).click()
}

test('a user with several roles changes to another one', async () => {
  await enter('multi')
  storage.set(PLANT.name, '柳树屠宰场')
  await changeRole()
  await expect.element(title).toHaveTextContent('青河县定点屠宰场')
  expect(getState().userid).toBe('user-multi2')
  expect(storage.get(WORKING_AREA.name)).toBe('青河县')
  expect(await arrived(CHANGE)).toHaveLength(1)
})

test.for([
  ['a refusal', { body: '{"status":-1}' }, '请求失败'],
  ['a reply without a user', { body: '{"status":1,"msg":""}' }, '请求失败'],
  ['a failure', { status: 500 }, '请求出错！error500'],
] as const)('%s leaves the role as it is', async ([, fault, text]) => {
  await enter('multi')
  await breakServer({ path: CHANGE, ...fault })
  await changeRole()
  await expect.element(page.getByText(text, { exact: true })).toBeVisible()
  expect(getState().userid).toBe('user-multi')
})
