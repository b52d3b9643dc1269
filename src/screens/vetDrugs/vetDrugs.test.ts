import { beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { back, isWaiting, network, storage } from '#platform'
import { arrived, breakServer, logIn, startClient } from '#tests/client'
import { call, findView, openView } from '#tests/unchecked'
import { button, listed } from '#tests/user'

const ORDERS = '/api/SyOrder/GetGridList'
const rows = () => listed.element().querySelectorAll('.row').length
const lastAsked = async () => Object.fromEntries((await arrived(ORDERS)).at(-1)?.values ?? [])

beforeEach(async () => {
  await startClient()
  await logIn('slsy')
})

async function openOrders(): Promise<void> {
  await openView('pages/sy/common_main(ptdd)', { extras: { title: '平台订单', list_page: 'ptdd_list' } })
  await expect.element(page.getByText('共 26 单')).toBeVisible()
}

test('a filter holds for every page, until the list is refreshed without one', async () => {
  await openOrders()
  await call('ptdd_list', 'pulldownRefresh', { keyword: 'DD', status: '' })
  await call('ptdd_list', 'pullupRefresh')
  expect(await lastAsked()).toMatchObject({ keyword: 'DD', PageIndex: '2' })
  await expect.poll(rows).toBe(26)
  await call('ptdd_list', 'pulldownRefresh', { status: 0 })
  expect(await lastAsked()).toMatchObject({ keyword: '', order_status: '0', PageIndex: '1' })
  await call('ptdd_list', 'pulldownRefresh')
  expect(await lastAsked()).toMatchObject({ order_status: '', PageIndex: '1' })
})

test('after a refused refresh the orders begin with their first page', async () => {
  await openOrders()
  await breakServer({ path: ORDERS, body: '{"result":-1}', times: 1 })
  await call('ptdd_list', 'pulldownRefresh')
  await expect.element(page.getByText('共 0 单')).toBeVisible()
  expect(rows()).toBe(0)
  await page.getByText('加载失败，点击重新加载').click()
  await expect.poll(rows).toBe(20)
  expect(storage.get('$ptdd_indexPage')).toBe('2')
})

test.for([
  ['no network', () => network.change(false), '网络无连接，暂时无法刷新！'],
  ['a failure', () => breakServer({ path: ORDERS, status: 502, times: 1 }), '加载失败！'],
] as const)('filtered orders that are pulled down with %s stay, and so does their filter', async ([, fail, told]) => {
  await openOrders()
  await call('ptdd_list', 'pulldownRefresh', { status: 0 })
  await expect.element(page.getByText('共 3 单')).toBeVisible()
  await fail()
  await call('ptdd_list', 'pulldownRefresh')
  await expect.element(page.getByText(told)).toBeVisible()
  expect(rows()).toBe(3)
  network.change(true)
  await call('ptdd_list', 'pullupRefresh')
  expect(await lastAsked()).toMatchObject({ order_status: '0' })
})

test.for(['null', '{"result":-101}'])('the answer %s to the orders is a lost login', async body => {
  await breakServer({ path: ORDERS, body })
  await openView('pages/sy/ptdd_list')
  await expect.element(page.getByText('您的账号在其他地方登录了或登录状态失效，请重新登录！')).toBeVisible()
  await button('确定').click()
  await expect.element(page.getByPlaceholder('请输入账号')).toBeVisible()
})

test('refused bills say why', async () => {
  await breakServer({ path: '/api/SyOrder/GetListWaitFaHuo', body: '{"result":-1,"message":"没有权限"}' })
  await openView('pages/sy/ptfh_list', { extras: { data_title: 'C101' } })
  await expect.element(page.getByText('没有权限')).toBeVisible()
  await expect.element(page.getByText('请求失败!')).toBeVisible()
})

test.for([
  ['history_main', { title: '历史', data_id: 'D' }, 'history_list', { day: 'D' }],
  ['mianyi_list_main', { data_id: '7' }, 'mianyi_tab_table', { data_id: '7', cp_guid: 'drug-01' }],
  ['sycg_kehu_main', { menuCode: 'xslr' }, 'sycg_kehu_list', { menuCode: 'xslr', bType: '' }],
] as const)('%s tells its list what to show', async ([frame, extras, list, handed]) => {
  await openView(`pages/sy/${frame}`, { extras })
  await expect.poll(() => findView(list)?.extras).toEqual(handed)
})

test('the farm filter leaves the rest to its opener, and no indicator behind', async () => {
  const hideQuery = vi.fn()
  const opener = await openView('pages/sy/video', { extras: { title: '视频' } })
  opener?.functions({ hideQuery })
  await opener?.open('pages/sy/farm-list-filter', { overlay: true })
  back()
  await expect.poll(() => hideQuery.mock.calls).toEqual([[0]])
  await button('搜索').click()
  expect(hideQuery).toHaveBeenLastCalledWith(1)
  expect(storage.get('$tarvi_farmFilterKeywords')).toBe('')
  expect(isWaiting()).toBe(false)
})
