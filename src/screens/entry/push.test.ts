import { beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { device, ENTRY, openViews, push, wait } from '#platform'
import { getState, setState } from '#requests'
import { arrived, breakServer, endClient, logIn, startClient } from '#tests/client'
import { findView, openView } from '#tests/unchecked'
import { button, sees } from '#tests/user'

const LIST = '/api/Truck/GetTruckList'

beforeEach(async () => {
  await logIn('mnt')
  await startClient()
  await expect.element(page.getByRole('tab', { name: '首页' })).toBeVisible()
})

test.for([
  ['farm_jy', 'pages/jy_shenbao_form_detail2', { data_id: '7' }],
  ['bulletin', 'pages/push_detail_news', { bulletin_id: '7' }],
  ['inform', 'pages/sy/xzdd_yfk_main', { data_title: 'C105', menuCode: 'ptck' }],
  ['gsp_inform', 'pages/sy/xzdd_yfk_main', { data_title: 'C101', menuCode: 'xslr', picId: 'd' }],
  ['tuihuo_inform', 'pages/sy/common-main', { title: '申请退货退款列表', list_page: 'thgl_list' }],
  ['lic_audit', 'pages/cp_detail_info', { data_id: '7', start: 'click', source: ENTRY }],
  ['ystz', 'pages/clba_xingcheng_audit', { stz_guid: '7' }],
  ['truck', 'pages/clba_detail_audit', { truck_guid: '7' }],
  ['fbbook', 'pages/clba_jcfkyjtzs_detail', { fbid: '7' }],
] as const)('a message of the type %s opens %s', async ([type, address, extras]) => {
  push.emit('receive', JSON.stringify({ type, id: '7' }))
  const view = await vi.waitUntil(() => findView(address.slice(address.lastIndexOf('/') + 1)))
  expect(view).toMatchObject({ address, extras })
})

test('a carrier reads what became of his lorry, and can put it right', async () => {
  await logIn('truck')
  push.emit('receive', { type: 'truck', id: 'truck-05' })
  await sees('青A56789')
  await expect.element(button('修改')).toBeVisible()
  expect(findView('clba_detail_audit')).toBeUndefined()
  findView('clba_detail_main')?.close()

  const asked = (await arrived(LIST)).length
  push.emit('receive', { type: 'truck', id: 'truck-06' })
  await sees('青B10001')
  await vi.waitFor(async () => expect(await arrived(LIST)).toHaveLength(asked + 1))
  await expect.element(page.getByRole('status')).not.toBeInTheDocument()
  expect(button('修改').query()).toBeNull()
})

test('a message that is told twice at once opens one view', async () => {
  for (const _ of ['arrived', 'tapped']) push.emit('receive', { type: 'farm_jy', id: 'shenbao-91' })
  await sees('不受理')
  expect(openViews().filter(({ address }) => address === 'pages/jy_shenbao_form_detail2')).toHaveLength(1)
})

test('who is told of a trip to audit can read it', async () => {
  push.emit('receive', { type: 'ystz', id: 'trip-03' })
  await sees('国道施工，绕行至北门卸车')
})

test('what is open already is refreshed and stays where it is', async () => {
  const getdetail = vi.fn()
  const detail = await openView('pages/push_detail_news')
  detail?.functions({ getdetail })
  await openView('info')
  push.emit('receive', { type: 'bulletin', id: 8 })
  expect(getdetail).toHaveBeenCalledExactlyOnceWith(8)
  expect(findView('push_detail_news')).toBe(detail)
})

test('a tapped notification opens its item on an iPhone only', async () => {
  const message = { payload: '{"type":"ystz","id":1}' }
  push.emit('click', message)
  vi.spyOn(device, 'osName', 'get').mockReturnValue('iOS')
  push.emit('click', JSON.stringify(message))
  const view = await vi.waitUntil(() => findView('clba_xingcheng_audit'))
  expect(view.extras).toEqual({ stz_guid: 1 })
  view.close()
  expect(findView('clba_xingcheng_audit')).toBeUndefined()
})

test('messages without sense or without a user open nothing', async () => {
  const badge = vi.spyOn(push, 'badge')
  for (const payload of ['{"type":', 'null', '{"type":"constructor"}', '{"type":"other","id":1}'])
    push.emit('receive', payload)
  expect(badge).toHaveBeenCalledTimes(4)
  setState({ ...getState(), token: '' })
  push.emit('receive', '{"type":"ystz","id":1}')
  await expect.element(page.getByText('请先登录！')).toBeVisible()
  expect(findView('clba_xingcheng_audit')).toBeUndefined()
})

test('a message that starts the client opens its item once the server has been found', async () => {
  endClient()
  await breakServer({ path: '/api/Base/GetServerAddr', delay: 1000 })
  push.emit('receive', { type: 'farm_jy', id: 'shenbao-91' })
  await startClient()
  await sees('不受理')
})

test('each vehicle that a message tells of has its own view, and comes when nothing is waited for any more', async () => {
  const stopWaiting = wait('正在处理表单数据…')
  for (const id of ['truck-05', 'truck-06']) push.emit('receive', { type: 'truck', id })
  expect(findView('clba_detail_audit')).toBeUndefined()
  stopWaiting()
  const shown = () => openViews().flatMap(({ extras }) => ('truck_guid' in extras ? [extras.truck_guid] : []))
  await expect.poll(shown).toEqual(['truck-05', 'truck-06'])
})
