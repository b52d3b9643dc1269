import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { call, clientCopy, device, findView, network, openView, openViews, storage } from '#platform'
import { getState, LOGGED_OUT_SHORT, PLANT, type Session, setState, tzapp } from '#requests'
import { answerNow, arrived, breakServer, lastSent, logIn, setSwitches, startClient } from '#tests/client'
import { button, dialog, dismiss, enter, goBack, listed, sees, swipe, tile } from '#tests/user'
import { countsStock, samplesLeft, toCollect, toDeclare, weight } from './figures'

const COUNTS = '/api/TZChart/GetMainCount'
const [DIRECTORY, USER] = ['/api/Base/GetServerAddr', '/api/Users/GetUserInfo']
const HOME = 'pages/index-list-tz'

/** Waits for the restart to end; until then no lost login is told again. */
async function isLoggedOut(): Promise<void> {
  await dismiss(LOGGED_OUT_SHORT)
  await expect.element(button('登录')).toBeVisible()
}

async function openHome(session: Session = {}): Promise<void> {
  await logIn('tz')
  await startClient()
  await expect.element(tile('备案申请')).toBeVisible()
  setState({ ...getState(), ...session })
  call(HOME, 'init_zhuye')
}

test.for([
  ['999.9', '999.9公斤'],
  ['1000', '1.00吨'],
  ['1005', '1.01吨'],
  ['1004.9', '1.00吨'],
  ['2346.6', '2.35吨'],
  ['', '公斤'],
] as const)('%s kilograms read %s', ([kilograms, read]) => expect(weight(kilograms).join('')).toBe(read))

test.for([
  [toCollect, { disposal_nextdo_tou: '0', disposal_nextdo_kg: '35' }, '35公斤'],
  [toCollect, { disposal_nextdo_tou: '2', disposal_nextdo_kg: '35' }, '2头 35公斤'],
  [toCollect, { disposal_nextdo_tou: '0', disposal_nextdo_kg: '' }, ''],
  [toDeclare, { zaiqian_daizai: '0', zaiqian_daizai_unit: '头' }, ''],
  [toDeclare, { zaiqian_daizai: '8', zaiqian_daizai_unit: '头' }, '8头'],
  [samplesLeft, { fzzw_choujian: '3' }, '余3批次'],
] as const)('badge %#', ([badge, counts, read]) => expect(badge.reads?.(counts).join('')).toBe(read))

test.for([
  ['plant-01', 10, false],
  ['plant-01', 20, true],
  ['plant-01', '12', true],
  ['', 2, false],
] as const)('at plant "%s" role %s counts the stock: %s', ([cp_guid, tuzai_plant_reltype, may]) =>
  expect(countsStock({ cp_guid, tuzai_plant_reltype })).toBe(may),
)

test('whichever plant a user looks at, the batches that wait are those of his own', async () => {
  await startClient()
  await logIn('mnt')
  storage.set(PLANT.guid, 'plant-02')
  await openView('tzpages/daijinchang_list_main')
  await listed.getByRole('button').first().click()
  await expect.element(button('确认到达')).toBeVisible()
  expect(await lastSent('/api/TZJinchang/GetListDai')).toMatchObject({ cp_guid: '' })
})

test('entries follow the privileges, rest without a network, and open their list in the container', async () => {
  await breakServer({ path: COUNTS, body: '{"today_chuchang":1500,"today_chuchang_cnt":4}' })
  await openHome({ priv: { side: [], list: ['tz_today_data', 'tz_today_data2', 'ddd_sq'] }, tuzai_plant_reltype: 2 })
  await expect.element(tile('今日出厂')).toHaveTextContent('4单1.50吨')
  await expect.poll(() => document.querySelectorAll('.menu button')).toHaveLength(4)

  network.change(false)
  await expect.poll(() => page.getByText('备案申请').element().closest('[inert]')).not.toBeNull()
  await expect.element(tile('今日数据')).toBeDisabled()
  await expect.element(tile('今日进厂')).toBeEnabled()
  network.change(true)
  await tile('今日进厂').click()
  await expect.element(page.getByRole('heading', { name: '今日进厂' })).toBeVisible()
  await expect.poll(() => findView('jingchang_list_sub')?.extras).toEqual({ data_title: 'today' })
})

test.for([
  ['plant-01', 'tzpages/rppzjc_form'],
  ['', 'tzpages/rppzjc_list_main'],
] as const)('meat is inspected by a plant, and read by others: %s', async ([cp_guid, address]) => {
  await openHome({ cp_guid })
  await tile('肉品检验').click()
  await vi.waitFor(() => expect(openViews().some(view => view.address === address)).toBe(true))
})

test('coming back to the client brings new settings; a failed count keeps the figures, and a null one ends the login', async () => {
  await openHome()
  await expect.element(tile('今日进厂')).toHaveTextContent('2单')
  await expect.poll(() => tzapp.switchOf('CONFIG_JCDWJYZSM')).toBe(1)
  await setSwitches({ CONFIG_JCDWJYZSM: 0 })
  const counted = (await arrived(COUNTS)).length
  document.dispatchEvent(new Event('visibilitychange'))
  await expect.poll(() => tzapp.switchOf('CONFIG_JCDWJYZSM')).toBe(0)
  expect(await arrived(COUNTS)).toHaveLength(counted)

  await breakServer({ path: COUNTS, status: 500, times: 1 }, { path: COUNTS, body: 'null' })
  await call(HOME, 'GetMainCount')
  await expect.element(tile('今日进厂')).toHaveTextContent('2单')
  call(HOME, 'GetMainCount')
  await isLoggedOut()
})

test.for([{ status: 502 }, { body: 'null' }])(
  'coming back while the directory answers %j ends no login; a lost one still ends',
  async fault => {
    await openHome()
    await openView('tzpages/form_dddba')
    await page.getByLabelText('养殖场名称').fill('远山猪场')
    await breakServer({ path: DIRECTORY, ...fault })
    const asked = (await arrived(USER)).length
    document.dispatchEvent(new Event('visibilitychange'))
    await expect.poll(() => arrived(USER)).toHaveLength(asked + 1)
    expect(dialog.query()).toBeNull()

    await breakServer({ path: USER, body: '{"status":-9}' })
    document.dispatchEvent(new Event('visibilitychange'))
    await isLoggedOut()
  },
)

test('coming back looks for a new version of the client only where no form would go with the old one', async () => {
  vi.spyOn(device, 'osName', 'get').mockReturnValue('Android')
  const looks = vi.spyOn(clientCopy, 'isOutdated').mockResolvedValue(false)
  const comeBack = async (): Promise<void> => {
    const asked = (await arrived(USER)).length
    document.dispatchEvent(new Event('visibilitychange'))
    await expect.poll(() => arrived(USER)).toHaveLength(asked + 1)
  }
  await openHome()
  const before = looks.mock.calls.length
  expect(before).toBeGreaterThan(0)
  const form = await openView('tzpages/form_dddba')
  await comeBack()
  expect(looks).toHaveBeenCalledTimes(before)
  form?.close()
  await comeBack()
  expect(looks).toHaveBeenCalledTimes(before + 1)
})

test('pulling the home down brings new settings, also where the user can not be read', async () => {
  await openHome()
  await expect.poll(() => tzapp.switchOf('CONFIG_JCDWJYZSM')).toBe(1)
  await setSwitches({ CONFIG_JCDWJYZSM: 0 })
  await breakServer({ path: USER, status: 500 })
  swipe(tile('备案申请').element(), 0, 200)
  await expect.poll(() => tzapp.switchOf('CONFIG_JCDWJYZSM')).toBe(0)
})

test('a directory that fails late ends no login under a form that was opened since the home was pulled down', async () => {
  await openHome()
  await breakServer({ path: DIRECTORY, status: 502, held: true })
  const asked = (await arrived(USER)).length
  swipe(tile('备案申请').element(), 0, 200)
  await openView('tzpages/form_dddba')
  await answerNow()
  await expect.poll(() => arrived(USER)).toHaveLength(asked + 1)
  expect(dialog.query()).toBeNull()
})

test('an official looks at all plants, reads one, and chooses another', async () => {
  await startClient()
  await enter('mnt')
  await tile('屠宰管理').click()
  await expect.element(tile('屠宰场')).toHaveTextContent('3家')
  await tile('屠宰场').click()
  await listed.getByText('柳树禽类屠宰点').click()
  await expect.element(page.getByText('5101005003', { exact: true })).toBeVisible()
  for (const _ of ['plant', 'plants']) await button('返回').last().click()

  await button('选择屠宰场').click()
  await listed.getByText('白水牛羊屠宰场').click()
  await expect.element(page.getByRole('heading', { name: '白水牛羊屠宰场' })).toBeVisible()
  await expect.element(tile('屠宰场')).toHaveTextContent('1家')
  expect((await arrived(COUNTS)).at(-1)?.values).toContainEqual(['cp_guid', 'plant-02'])
})

test('a plant that was chosen narrows nothing outside of the menus of slaughterhouses', async () => {
  await startClient()
  await enter('mnt')
  await tile('屠宰管理').click()
  await button('选择屠宰场').click()
  await listed.getByText('白水牛羊屠宰场').click()
  await expect.element(tile('屠宰场')).toHaveTextContent('1家')
  await goBack()
  await tile('Tolva').click()
  await expect.element(tile('屠宰场')).toHaveTextContent('3家')
  await tile('屠宰场').click()
  await sees('共 3 家')
  for (const _ of ['plants', 'checkpoints']) await goBack()

  await tile('屠宰管理').click()
  await expect.element(tile('屠宰场')).toHaveTextContent('3家')
})

test('a stock count that differs needs its reason, and can be repeated', async () => {
  await openHome({ tuzai_plant_reltype: 2 })
  for (const heads of ['7', '9']) {
    await tile('今日数据').click()
    await page.getByLabelText('实际存栏').fill(heads)
    await button('提交').click()
    await expect.element(page.getByRole('alertdialog').getByText('差异原因')).toBeVisible()
    await button('确定').click()
    await page.getByLabelText('差异原因').fill('转圈漏记')
    await button('提交').click()
    await button('是').click()
    await expect.element(tile('今日数据')).toHaveTextContent(`${heads}头存栏`)
  }
})
