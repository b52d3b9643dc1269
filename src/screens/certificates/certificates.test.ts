import { beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { call, findView, openView, type PageName } from '#platform'
import { updateSettings } from '#requests'
import { arrived, breakServer, logIn, startClient } from '#tests/client'
import { button, listed } from '#tests/user'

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
  await page.getByRole('checkbox', { name: '李家坪生态羊场' }).click()
  await button('出证（已选2单申报）').click()
  await vi.waitFor(() =>
    expect(findView('jy_chuzheng_form')?.extras).toMatchObject({
      data: [{ shenbao_guid: 'shenbao-34' }, { shenbao_guid: 'shenbao-36' }],
    }),
  )

  await call('jy_chose_djy_sub', 'refreshList')
  findView('jy_chuzheng_form')?.close()
  await expect.element(button('出证（已选0单申报）')).toBeDisabled()
})

test('a refusal whose result comes as a text is no certificate', async () => {
  const cz_list_detail = [{ chuzheng_guid: 'one', cz_res: '0', cz_note: '手续不全' }]
  await breakServer({ path: '/api/Shenbao/GetCzList_0507', body: JSON.stringify({ cz_list_detail, total: 1 }) })
  await openList('jy_chuzheng_list_sub', 'can_not_chuzheng')
  await expect.element(row('手续不全')).toHaveTextContent('不出证')
})
