import { beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { today } from '#blocks/dates'
import { call, findView, openView, type PageName } from '#platform'
import { updateSettings } from '#requests'
import { arrived, breakServer, lastSent, logIn, startClient } from '#tests/client'
import { button, confirmed, listed } from '#tests/user'

beforeEach(async () => {
  await startClient()
  await logIn('mnt')
})

const row = (text: string) => listed.getByRole('button').filter({ hasText: text })
const openList = (list_page: PageName, data_title: string, data_id = '') =>
  openView('pages/common-main', { extras: { title: '列表', list_page, data_title, data_id } })

test('issued certificates are counted, refusals say why', async () => {
  await openList('jy_chuzheng_list_sub', 'end_chuzheng')
  await expect.element(page.getByText('总计 47 单')).toBeVisible()
  await openList('jy_chuzheng_list_sub', 'can_not_chuzheng')
  await expect.element(row('车辆未备案，暂不出证').first()).toBeVisible()
  expect(page.getByText(/总计/).elements()).toHaveLength(1)

  await row('车辆未备案，暂不出证').first().click()
  await expect.element(page.getByRole('heading', { name: '检疫出证详情' })).toBeVisible()
  await expect
    .element(page.getByRole('region', { name: '出证回填' }))
    .toHaveTextContent(/不予出证.*车辆未备案，暂不出证/)
  await page.getByRole('button', { name: '不出证' }).click()
  await vi.waitFor(() => expect(findView('jy_shenbao_form_detail')).toBeDefined())
})

test('the history of a day is only looked at', async () => {
  await openView('pages/jy_history_list', { extras: { check_date: '2020-01-01' } })
  await expect.element(page.getByText('暂无数据')).toBeVisible()
  const [asked] = await arrived('/api/Shenbao/GetShenbaoInfoList')
  expect(Object.fromEntries(asked?.values ?? [])).toMatchObject({
    audit_state: 'history_jianyi',
    search_date: '2020-01-01',
  })
})

test.for([
  ['jy_history_listsub', '/api/Shenbao/GetShenbaoInfoList', 'search_date'],
  ['renwu_history_listsub', '/api/Task/GetTaskList_finish', 'check_date'],
] as const)('%s holds all days until one is chosen', async ([list, path, day]) => {
  await openList(list, '')
  await expect.element(listed.getByRole('button').first()).toBeVisible()
  await page.getByLabelText('日期').click()
  await button('确认').click()
  await vi.waitFor(async () => expect(await lastSent(path)).toMatchObject({ [day]: today(), PageIndex: '1' }))
  await page.getByLabelText('日期').click()
  await button('清空').click()
  await vi.waitFor(async () => expect(await lastSent(path)).toMatchObject({ [day]: '' }))
})

test('what awaits a certificate is looked at one by one, and certified together', async () => {
  updateSettings('CZ_MULTIPLE', 1)
  await openView('pages/jy_chose_djy_main')
  await expect.element(button('出证（已选0单申报）')).toBeDisabled()
  await row('上白水奶牛场').click()
  await vi.waitFor(() =>
    expect(findView('jy_shenbao_form_detail')?.extras).toMatchObject({ data_title: 'to_chuzheng' }),
  )
  findView('jy_shenbao_form_detail')?.close()

  await page.getByRole('checkbox', { name: '西街散养户冯西' }).click()
  const search = page.getByRole('searchbox')
  await search.fill('上白水')
  await expect.element(page.getByRole('checkbox', { name: '西街散养户冯西' })).not.toBeInTheDocument()
  await page.getByRole('checkbox', { name: '上白水奶牛场' }).click()
  await button('出证（已选2单申报）').click()
  await vi.waitFor(() =>
    expect(findView('jy_chuzheng_form')?.extras).toMatchObject({
      data: [{ shenbao_guid: 'shenbao-34' }, { shenbao_guid: 'shenbao-35' }],
    }),
  )

  await call('jy_chose_djy_sub', 'refreshList')
  findView('jy_chuzheng_form')?.close()
  await expect.element(button('出证（已选0单申报）')).toBeDisabled()
})

test("what is withdrawn isn't chosen any more, and the rest is", async () => {
  updateSettings('CZ_MULTIPLE', 1)
  await openView('pages/jy_chose_djy_main')
  const chosen = (name: string) => page.getByRole('checkbox', { name })
  await chosen('西街散养户冯西').click()
  await chosen('上白水奶牛场').click()
  await row('西街散养户冯西').click()
  await confirmed('撤回')
  await expect.element(chosen('西街散养户冯西')).not.toBeInTheDocument()
  await expect.element(chosen('上白水奶牛场')).toBeChecked()
  await button('出证（已选1单申报）').click()
  await vi.waitFor(() =>
    expect(findView('jy_chuzheng_form')?.extras).toMatchObject({ data: [{ shenbao_guid: 'shenbao-35' }] }),
  )
})

test('a declaration without a destination is certified by itself, and put into no list with others', async () => {
  updateSettings('CZ_MULTIPLE', 1)
  const list = [
    ['甲场', '0'],
    ['乙场', ''],
    ['丙场', 'a1'],
  ].map(([farmers, daoda_areaid]) => ({
    shenbao_guid: farmers,
    farmers,
    daoda_areaid,
    state_name: '待出证',
  }))
  await breakServer({ path: '/api/Shenbao/GetShenbaoInfoList', body: JSON.stringify({ list, wait_cz_cnt: 0 }) })
  await openView('pages/jy_chose_djy_main')
  const choose = (name: string) => page.getByRole('checkbox', { name }).click()
  await choose('甲场')
  for (const other of ['乙场', '丙场']) await choose(other)
  await expect.element(page.getByText('请选择到达地点相同的申报单！')).toBeVisible()
  await expect.element(button('出证（已选1单申报）')).toBeEnabled()
  await choose('甲场')
  await choose('丙场')
  await choose('乙场')
  await expect.element(button('出证（已选1单申报）')).toBeEnabled()

  await openList('jy_shenbao_list_sub2', 'to_chuzheng', '2')
  await button('选择').click()
  await row('甲场').last().click()
  await button('加入出证清单').click()
  await expect.element(page.getByText('请选择要加入到出证清单的检疫申报')).toBeVisible()
})

test('a refusal whose result comes as a text is no certificate', async () => {
  const cz_list_detail = [{ chuzheng_guid: 'one', cz_res: '0', cz_note: '手续不全' }]
  await breakServer({ path: '/api/Shenbao/GetCzList_0507', body: JSON.stringify({ cz_list_detail, total: 1 }) })
  await openList('jy_chuzheng_list_sub', 'can_not_chuzheng')
  await expect.element(row('手续不全')).toHaveTextContent('不出证')
})
