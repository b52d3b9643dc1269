import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { addRoutes, call, defineScreen, findView, openView, push } from '#platform'
import type { app } from '#requests'
import { arrived, breakServer, logIn, standAt, startClient } from '#tests/client'
import { button, typeCode } from '#tests/user'
import { businessKind, isVetDrugBusiness } from './businessKinds'
import { officialsWithPhones } from './rows'

const LOOKUP = '/api/Counterpart/GetCpInfo'

async function start(account = 'mnt'): Promise<void> {
  await logIn(account)
  await startClient()
  await expect.element(page.getByRole('tab', { name: '首页' })).toBeVisible()
}

const nextReply = (record: Partial<app.Counterpart> | null) =>
  breakServer({ path: LOOKUP, times: 1, body: JSON.stringify(record && { cp_guid: 'farm-01', ...record }) })

const text = (said: string) => page.getByText(said, { exact: true })
const heading = (name: string) => page.getByRole('heading', { name })
const beside = (label: string) => text(label).query()?.nextElementSibling?.textContent

test('a farmer may change his own farm, and its pigs lead to the pens', async () => {
  await start('met')
  await button('我的养殖场').click()
  await button('774（头）').click()
  await vi.waitFor(() => expect(findView('common-main')?.extras).toMatchObject({ list_page: 'lanshe_list_sub' }))
  findView('common-main')?.close()
  await button('修改').click()
  await vi.waitFor(() => expect(findView('cp_luru_form')?.extras).toEqual({ data_id: 'farm-01', father: 'yzh' }))
})

test('from elsewhere it is only read, and a link without records says so', async () => {
  await start('met')
  await nextReply({ anm_name: '生猪', yfz_cl: 774, shenbao_cz_cnt: 3, vionum: 3 })
  await openView('pages/cp_detail_info', { extras: { data_id: 'farm-01' } })
  await page.getByRole('button', { name: '检查记录' }).click()
  await expect.element(text('暂无检查记录信息')).toBeVisible()
  // There is no list of them.
  expect(button('违规记录').query()).toBeNull()
  expect([beside('肥猪存栏'), button('774（头）').query(), button('修改').query()]).toEqual(['774（头）', null, null])
  await page.getByRole('button', { name: '出证记录' }).click()
  await expect.element(heading('出证记录')).toBeVisible()
  expect(findView('jyshenbao_list_main')?.extras).toMatchObject({ data_id: 'farm-01', data_title: 'met_shenbao_list' })
})

test('a refresh replaces everything but what is unfolded, and one without a record changes nothing', async () => {
  await start()
  await nextReply({ anm_name: '生猪', mz_cl: 0, monitor2: '陈协检', licenses: [{ license_name: '排污许可证' }] })
  await openView('pages/cp_detail_info', { extras: { data_id: 'farm-01' } })
  await button('显示环保信息').click()
  expect(['肥猪存栏', '母猪存栏', '监管人员二'].map(beside)).toEqual(['-（头）', '0（头）', '陈协检'])
  await expect.element(text('未分区')).toBeVisible()

  const photo_list = [{ file_tbtype: 10, file_path: 'drawn/plan.svg' }]
  await nextReply({ cp_name: '<b>鱼塘</b>', cp_type_id: 48, attr2: '草鱼', photo_list })
  await call('cp_detail_info', 'get_cp_info')
  await expect.element(text('养殖场布局图')).toBeVisible()
  expect(['肥猪存栏', '监管人员二', '动物种类', '养殖品种', '追溯码'].map(beside)).toEqual([
    ...[undefined, undefined, undefined],
    ...['草鱼', '-'],
  ])
  expect(page.getByText('排污许可证').query()).toBeNull()

  for (const body of ['null', '{}']) {
    await breakServer({ path: LOOKUP, times: 1, body })
    await call('cp_detail_info', 'get_cp_info')
    await expect.element(heading('<b>鱼塘</b>')).toBeVisible()
    expect(button('确定').query()).toBeNull()
  }
})

test('a code that is nobody’s goes back to scanning; one that is found is read again by its id', async () => {
  await start()
  await openView('pages/barcode_scanm', { id: 'pages/barcode_scanm' })
  await typeCode('404')
  await expect.element(text('此监管对象不存在或二维码错误！')).toBeVisible()
  await page.getByRole('alertdialog').getByRole('button').click()
  await vi.waitFor(() => expect(findView('cp_detail_info')).toBeUndefined())
  await expect.element(button('继续扫描')).not.toBeInTheDocument()

  await typeCode('5101001202')
  await expect.element(heading('青山牛场')).toBeVisible()
  await call('cp_detail_info', 'get_cp_info')
  expect((await arrived(LOOKUP)).at(-1)?.values).toContainEqual(['cp_guid', 'farm-02'])
})

test('a message about a licence shows the counterpart that it is about', async () => {
  await start()
  const open = await openView('pages/cp_detail_info', { extras: { data_id: 'farm-01' } })
  await expect.element(heading('王家湾生猪养殖场')).toBeVisible()
  await nextReply({ cp_name: '审核之后' })
  push.emit('receive', { type: 'lic_audit', id: 'farm-01' })
  await expect.element(heading('审核之后')).toBeVisible()
  expect(findView('cp_detail_info')).toBe(open)
  push.emit('receive', { type: 'lic_audit', id: 'farm-02' })
  await expect.element(heading('青山牛场')).toBeVisible()
})

test('such a message also takes the place of the detail that shows the way', async () => {
  await start()
  await openView('pages/sy/cp_detail_info', { extras: { param_farm_guid: 'farm-01' } })
  await expect.element(heading('王家湾生猪养殖场')).toBeVisible()
  push.emit('receive', { type: 'lic_audit', id: 'farm-02' })
  await expect.element(heading('青山牛场')).toBeVisible()
})

test('a business has the labels of the type that it is opened with, and the attributes of its own', async () => {
  await start()
  addRoutes({ 'pages/sy/scqy_ck_list': async () => ({ default: defineScreen(() => () => null) }) })
  await openView('pages/cp_detail_info_SLSY', { extras: { data_id: 'drug-01', cp_type_id: '27', title: '信息管理' } })
  await expect.element(heading('信息管理')).toBeVisible()
  await expect.poll(() => ['企业编码', '开户银行', '质量管理人'].map(beside)).toEqual(['5101007001', '', '严把关'])
  await page.getByRole('button', { name: '出库记录' }).click()
  await vi.waitFor(() => expect(findView('scqy_ck_list')?.extras).toEqual({ enterId: 'drug-01', type: '27' }))
  findView('common-main(list)')?.close()
  await button('修改').click()
  await vi.waitFor(() => expect(findView('cp_luru_form_sy')?.extras).toEqual({ data_id: 'drug-01' }))
})

test.for([
  [16, '企业编码', 'scqy_rk_list', true],
  ['28', '兽药店编码', 'farm-shouji-record', true],
  [32, '诊疗点编号', 'farm-shouji-record', true],
  [18, '诊疗机构编码', 'farm-shouji-record', true],
  ['', '诊疗机构编码', 'farm-shouji-record', false],
] as const)('the type %j has a %s', ([type, code, stockIn, ownForm]) => {
  expect([businessKind(type), isVetDrugBusiness(type)]).toMatchObject([{ code, stockIn }, ownForm])
})

test.for([
  ['138 139', ['甲 138', '乙 139']],
  ['138 ', ['甲 138', '乙 ']],
  ['138', ['甲 138', '乙 138']],
  [null, ['甲 ', '乙 ']],
] as const)('the phones %j are shared out', ([monitor_tel, shown]) => {
  const record = { cp_guid: '', monitor1: '甲', monitor2: '乙', monitor_tel }
  expect(officialsWithPhones.map(({ value }) => typeof value === 'function' && value(record))).toEqual(shown)
})

test.for([
  [{ longitude: 104.1, latitude: '' }, '位置坐标暂未采集！无法导航！'],
  [{ longitude: 104.1, latitude: '30.6' }, '当前位置定位失败！无法导航！'],
] as const)('the way to %j needs both its ends', async ([place, told]) => {
  await start()
  await nextReply(place)
  standAt()
  await openView('pages/sy/cp_detail_info', { extras: { param_farm_guid: 'farm-01' } })
  await page.getByRole('button', { name: '导航' }).click()
  await expect.element(text(told)).toBeVisible()
})

test('brokers are listed apart from the others, and lead to their form', async () => {
  await start()
  await openView('pages/clba_jjr_list_main')
  await expect.element(text('共 2 人')).toBeVisible()
  await page.getByRole('button', { name: '牛中介' }).click()
  await button('修改').click()
  await vi.waitFor(() => expect(findView('cp_luru_form_jjr')?.extras).toEqual({ data_id: 'broker-02' }))
})
