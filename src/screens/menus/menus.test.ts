import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { database, storage } from '#platform'
import { getSettings, getState, type Session, setSettings, setState } from '#requests'
import { arrived, breakServer, logIn, startClient } from '#tests/client'
import { call, findView, openView } from '#tests/unchecked'

const COUNTS = '/api/task/gettotalcnt'
const SWITCHES = '/api/base/getsysinfo'

const entry = (label: string) => page.getByRole('button', { name: label })

async function openMenu(account: string, menu: string, session: Partial<Session> = {}): Promise<void> {
  await logIn(account)
  await startClient()
  await expect.element(page.getByRole('tab', { name: '首页' })).toBeVisible()
  setState({ ...getState(), ...session })
  await openView(`pages/${menu}`)
}

const privileges = (...list: string[]): Session['priv'] => ({ side: ['shenbao'], list })

test('an entry shows only with its privilege, which the home looks up in a list of its own', async () => {
  await openMenu('mnt', 'index-menu-jygl', { priv: privileges('daishouli', 'farm_doc') })
  await expect.element(entry('待受理')).toBeVisible()
  await expect.element(entry('待检疫')).not.toBeInTheDocument()
  await openView('pages/index-list-home')
  await expect.element(entry('动物检疫')).toBeVisible()
  await expect.element(entry('养殖档案')).not.toBeInTheDocument()
})

test('without a login nothing is shown and nothing asked', async () => {
  await startClient()
  await openView('pages/index-menu-jygl')
  await expect.element(page.getByText('暂无可用功能')).toBeVisible()
  expect(await arrived(COUNTS)).toEqual([])
})

test.for([
  [0, ['zhenliao'], 'zllr_form'],
  ['1', ['zhenliao'], 'yyck_new_yzh'],
  [1, ['zhenliao1'], 'zllr_form'],
  [0, ['zhenliao1'], undefined],
  [undefined, ['zhenliao'], undefined],
] as const)('with the vet-drug mode %s the privilege %s leads to %s', async ([NEED_SYY, keys, screen]) => {
  await openMenu('met', 'index-menu-yzda', { NEED_SYY, priv: privileges(...keys) })
  if (screen) {
    await entry('诊疗录入').click()
    await vi.waitFor(() => expect(findView(screen) ?? findView(`sy/${screen}`)).toBeDefined())
  } else await expect.element(entry('诊疗录入')).not.toBeInTheDocument()
})

test.for([
  ['3', '', 'townGroup'],
  ['3', '城关镇', 'renwu_list_main'],
  ['2', '', 'renwu_list_main'],
])('an official of level %s with the town "%s" finds tasks in %s', async ([level, town, screen]) => {
  await openMenu('mnt', 'index-menu-jdjc', { town })
  storage.set('$Kestrav_paramAreaLevel', level as string)
  await entry('未执行').click()
  await vi.waitFor(() => expect(findView(screen as string)).toBeDefined())
  expect(storage.get('$renwu_title')).toBe(screen === 'townGroup' ? '未执行任务' : null)
})

test('the inspection tables are there after the menu has opened', async () => {
  await openMenu('mnt', 'index-menu-jdjc')
  const tables = [
    ['websql', 'table_Uchecked', 26],
    ['rcjcb', 'table_Qchecked', 21],
  ] as const
  for (const [name, table, columns] of tables)
    await vi.waitFor(async () => {
      expect(await database.query(name, `PRAGMA table_info(${table})`)).toHaveLength(columns)
    })
})

test.for([
  ['mnt', 'index-menu-jdjc'],
  ['mnt', 'index-menu-jygl'],
  ['met', 'index-menu-yzda'],
] as const)('%s in %s reads the switches anew, and forgets those that are no longer sent', async ([account, menu]) => {
  await openMenu(account, menu)
  expect(getSettings()).toHaveProperty('TJD_MINLMT')
  await breakServer({ path: SWITCHES, body: '{"SBMODE":"1"}' })
  await vi.waitFor(async () => {
    await call(menu, 'pulldownRefresh')
    expect(getSettings()).toMatchObject({ SbMode: '1', SBMODE: '1', sysInfo: {} })
  })
  expect(getSettings()).not.toHaveProperty('TJD_MINLMT')
})

test('a farmer reads the figures of the farm; what a reply lacks is blank, but the stock stays', async () => {
  const figures = '/api/Kestrav/GetMaincount'
  await openMenu('met', 'index-menu-yzda')
  await expect.element(entry('总存栏')).toHaveTextContent('860头总存栏86头母猪774头育肥猪')
  await expect.element(entry('今日数据')).toHaveTextContent('1单生产')
  await breakServer({ path: figures, body: '{"mianyi_count":5}' })
  call('index-menu-yzda', 'pulldownRefresh')
  await expect.element(entry('今日数据')).toHaveTextContent('今日数据5单免疫')
  await expect.element(entry('总存栏')).toHaveTextContent('860头')
})

test.for([
  [1, '待受理2'],
  [0, '申报查询待检疫'],
])('where acceptance is %i a farmer reads "%s"', async ([SBSL, text]) => {
  await breakServer({ path: SWITCHES, body: JSON.stringify({ SBSL }) })
  await openMenu('met', 'index-menu-jygl')
  await expect.element(entry('申报查询')).toHaveTextContent(text as string)
})

test('others have the counters read again, and an older answer does not replace a newer one', async () => {
  await openMenu('mnt', 'index-menu-jygl')
  await expect.element(entry('待申报')).toHaveTextContent('2单')
  await breakServer(
    { path: COUNTS, times: 1, delay: 1000, body: '{"wait_shenbao":5}' },
    { path: COUNTS, body: '{"wait_shenbao":6}' },
  )
  call('index-menu-jygl', 'getSuminfo')
  // In one moment they would be one question.
  await new Promise(resolve => setTimeout(resolve, 350))
  call('index-menu-jygl', 'getSuminfo')
  await expect.element(entry('待申报')).toHaveTextContent('6单')
  await new Promise(resolve => setTimeout(resolve, 1000))
  await expect.element(entry('待申报')).toHaveTextContent('6单')
})

test('a figure that several menus show is asked for once in a moment', async () => {
  const path = '/api/Kestrav/GetShenbaoCount'
  await openMenu('met', 'index-list-home')
  await vi.waitFor(async () => expect(await arrived(path)).not.toEqual([]))
  const before = (await arrived(path)).length
  await breakServer({ path, delay: 100 })
  await openView('pages/index-menu-jygl')
  await expect.element(entry('申报查询')).toHaveTextContent('待检疫')
  await new Promise(resolve => setTimeout(resolve, 300))
  expect(await arrived(path)).toHaveLength(before + 1)
})

test('counters that answer nothing end in a new login', async () => {
  await breakServer({ path: COUNTS, body: 'null' })
  await openMenu('mnt', 'index-menu-jdjc')
  const message = page.getByRole('alertdialog')
  await expect.element(message).toHaveTextContent('您的账号在其他地方登录了或登录状态失效，请重新登录！')
  await message.getByRole('button').click()
  await expect.element(page.getByRole('button', { name: '登录', exact: true })).toBeVisible()
  expect(getState()).toEqual({})
})

test('the home reads the farm that the session has changed to, and forgets the lists of the old one', async () => {
  const farm = {
    cp_guid: 'farm-02',
    cp_name: '青山牛场',
    anm_name: '牛',
    anm_fullname: '动物/牛',
    address: null,
    iset: 0,
    // Nobody has stored where it lies.
    longitude: '0',
    latitude: '0',
  }
  await breakServer({ path: '/api/Counterpart/GetCpInfo', body: JSON.stringify(farm) })
  await openMenu('met', 'index-list-home')
  setSettings({ lanshe_list: [1], SBMODE: 1 })
  await breakServer({ path: '/api/Users/GetUserInfo', status: 500 })
  await call('index-list-home', 'get_cp_info')
  expect(getState()).toMatchObject({
    farm_name: '青山牛场',
    cp_guid: 'farm-02',
    is_cpmng: 1,
    rolecode: 'FARMER',
    coordinate: '',
  })
  expect(getSettings()).toMatchObject({ lanshe_list: [], Option31: [], SBMODE: 1 })
})
