import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { call, findView, openView, storage } from '#platform'
import { getState, PLANT, updateState, WORKING_AREA } from '#requests'
import { arrivalAt, arrived, breakServer, logIn, restartClient, startClient } from '#tests/client'
import { button, listed } from '#tests/user'

async function start(account: string): Promise<void> {
  await logIn(account)
  await startClient()
  await expect.element(page.getByRole('tab', { name: '首页' })).toBeVisible()
}

const areasCounted = async (): Promise<(string | undefined)[]> =>
  (await arrived('/api/task/gettotalcnt')).map(({ values }) => Object.fromEntries(values).area_id)

test('an official who chooses a town sees its name and its figures', async () => {
  await start('mnt')
  await breakServer({ path: '/api/System/GetAreaTreeCombo_self', times: 1, status: 500 })
  const directoryAsked = (await arrived('/api/Base/GetServerAddr')).length
  await button('青河县').click()
  await button('确定').click()
  await button('重新加载').click()
  await button('青山乡').click()
  await expect.element(button('青山乡')).toBeVisible()
  const { id, level } = WORKING_AREA
  const town = storage.get(id)
  expect([town, storage.get(level)]).toEqual(['00000000-0000-0000-0001-000000000102', '4'])
  await vi.waitFor(async () => expect(await areasCounted()).toContain(town))
  expect(await arrived('/api/Base/GetServerAddr')).toHaveLength(directoryAsked)

  await button('青山乡').click()
  await button('青河县（全部）').click()
  await expect.element(button('青河县')).toBeVisible()
  expect(storage.get(level)).toBe('3')
})

test('a keeper of two farms stays with the chosen one until another is chosen', async () => {
  await start('met')
  updateState('coordinate', '103.000000,30.000000')
  await button('切换养殖场').click()
  await button('青山牛场').click()
  const title = page.getByRole('heading', { name: '青山牛场' })
  await expect.element(title).toBeVisible()
  await call('pages/index-list-home', 'pulldownRefresh')
  await restartClient()
  await expect.element(title).toBeVisible()
  expect(getState()).toMatchObject({
    farm_guid: 'farm-02',
    cp_guid: 'farm-02',
    org_id: 'farm-02',
    farm_name: '青山牛场',
    anm_name: '牛',
    farm_telno: '13900000002',
    coordinate: '104.090000,30.680000',
  })
})

test('a keeper finds back to the own farm where the server lists only the others', async () => {
  await logIn('met')
  const user = { ...getState(), childFarm: [{ cp_guid: 'farm-02', cp_name: '青山牛场' }] }
  await breakServer({ path: '/api/Users/GetUserInfo', times: 9, body: JSON.stringify({ status: 1, result: user }) })
  await startClient()
  for (const name of ['青山牛场', '王家湾生猪养殖场']) {
    await button('切换养殖场').click()
    await button(name).click()
    await expect.element(page.getByRole('heading', { name })).toBeVisible()
  }
})

test('nothing stays open that was begun for the farm before', async () => {
  await start('met')
  await openView('pages/whh_form')
  await openView('pages/choose-farmer')
  await button('青山牛场').click()
  await expect.element(page.getByRole('heading', { name: '青山牛场' })).toBeVisible()
  expect(findView('whh_form')).toBeUndefined()
})

test.for([{ status: 500 }, { body: '{}' }])('a farm that cannot be read is not changed to: %j', async fault => {
  await start('met')
  await button('切换养殖场').click()
  await breakServer({ path: '/api/Counterpart/GetCpInfo', ...fault })
  await button('青山牛场').click()
  await button('确定').click()
  await expect.element(page.getByRole('heading', { name: '切换养殖场' })).toBeVisible()
  expect(getState()).toMatchObject({ farm_guid: 'farm-01', cp_guid: 'farm-01', farm_name: '王家湾生猪养殖场' })
})

test('a supervisor of slaughterhouses looks at one of them, or at all', async () => {
  await start('tz')
  await openView('tzpages/choose_cp_tuzai')
  await page.getByText('白水牛羊屠宰场').click()
  await expect.element(page.getByRole('heading', { name: '白水牛羊屠宰场' })).toBeVisible()
  expect(storage.get(PLANT.guid)).toBe('plant-02')
  await openView('tzpages/choose_cp_tuzai')
  await page.getByText('全部屠宰场').click()
  expect(storage.get(PLANT.guid)).toBe('')
})

test('a swine-fever check begins with the slaughterhouse, which stays at hand below the form', async () => {
  await start('qov')
  const chooser = await openView('pages/qov/choose_cp_tuzai', { extras: { data_title: 'fzzw_choujian' } })
  await page.getByText('白水牛羊屠宰场').click()
  await vi.waitFor(() =>
    expect(findView('fzzw_cj_form')?.extras).toEqual({
      title: '非洲猪瘟抽检',
      data_title: 'fzzw_choujian',
      cp_guid: 'plant-02',
      cp_name: '白水牛羊屠宰场',
    }),
  )
  expect(chooser?.alive).toBe(true)
  expect(await arrivalAt('/api/TZBase/GetCpTuzaichangChoose')).toContain('project_name=qov')
})

test.for([
  ['未执行', { id: 'renwu_list_main', extras: { town: '青山乡' } }],
  [
    '今日检查',
    {
      id: 'common-main(filter)',
      extras: { title: '青山乡今日检查', list_page: 'renwu_history_list', filter: 'list_filter(renwu_history)' },
    },
  ],
] as const)('an official of a county finds "%s" by town', async ([entry, list]) => {
  await start('mnt')
  await openView('pages/index-menu-jdjc')
  await page.getByRole('button', { name: entry }).click()
  await listed.getByRole('button', { name: '青山乡' }).click()
  await vi.waitFor(() => expect(findView(list.id)).toMatchObject(list))
  if (entry === '今日检查') expect(storage.get('town_renwuhistory')).toBe('青山乡')
})
