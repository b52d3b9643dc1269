import { afterEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { back, call, callIn, findView, isWaiting, network, openView, openViews } from '#platform'
import { app_fw, ask, updateState } from '#requests'
import { answerNow, arrivalAt, arrived, breakServer, logIn, standAt, startClient } from '#tests/client'
import { field } from '#tests/steps/farmForm'
import { addPhoto, button, dismiss, enter, isHeldUpBy, row, sees, takePhoto, tile, typeCode } from '#tests/user'
import { truckChoice } from './truck'

const EVIDENCE = '//api/fecesshouji/PostEditShouji'
const LIMIT = '/api/Base/GetOutstockLimit'

afterEach(() => void vi.useRealTimers())

async function as(account: string): Promise<void> {
  await startClient()
  await logIn(account)
}

/** Waits for the restart to end, which would otherwise mount a second client in the next test. */
const isLoggedOut = () => expect.element(page.getByPlaceholder('请输入账号')).toBeVisible()

async function removeFirstPhoto(): Promise<void> {
  await button('删除照片1').click()
  await expect.element(page.getByText('确认是否删除照片？')).toBeVisible()
  await button('是').click()
}

test('the only truck is chosen at once; an open entry opens no second time', async () => {
  await startClient()
  await breakServer({ path: '/api/Base/GetPooTruckList', body: '[{"truck_id":7,"truck_no":"川A00007"}]' })
  await enter('fwsj')
  await expect.element(page.getByText('川A00007')).toBeVisible()
  expect(tile('待入库').query()).toBeNull()
  const entry = tile('粪污收集').element() as HTMLElement
  entry.click()
  await expect.element(field('收集车：')).toHaveValue('川A00007')
  entry.click()
  await vi.waitUntil(() => !isWaiting())
  findView('fwck_form_zj')?.close()
  expect(findView('fwck_form_zj')).toBeUndefined()
})

test.for([
  ['Users/GetUserInfo', '{"status":-9}', '登录状态失效，请重新登录！'],
  ['Users/GetUserInfo', '{"status":-1,"msg":"账号已停用"}', '账号已停用'],
  ['Base/GetFwSumInfo', 'null', '您已经在别的地方登陆'],
  ['Base/GetPooTruckList', 'null', '您已经在别的地方登陆'],
] as const)('a refresh of the home ends the login when %s answers "%s"', async ([action, body, told]) => {
  await as('fw')
  await openView('pages/fw/index-list')
  await expect.element(tile('待取证')).toHaveTextContent('2')
  await arrivalAt('/api/Base/GetFwSumInfo')
  await breakServer({ path: `/api/${action}`, body })
  void call('index-list', 'pulldownRefresh')
  await dismiss(told)
  await isLoggedOut()
})

test('an empty body is a failure and no lost login', async () => {
  await as('fwgl')
  await breakServer({ path: '/api/Base/GetFwSumInfo', body: '' })
  await breakServer({ path: '/api/Base/GetPooTruckList', body: '' })
  const failed = vi.fn()
  await ask(app_fw.GetFwSumInfo, [], { failed })
  await ask(app_fw.GetPooTruckList, [], { failed })
  expect(failed).toHaveBeenCalledTimes(2)
})

test('the limit is never that of the farm before', async () => {
  await as('fwsj')
  await openView('pages/fw/fwck_form_zj')
  await field('养殖场：').click()
  await page.getByText('青山牛场').click()
  await page.getByPlaceholder('小于等于32').fill('5')
  await isHeldUpBy('请先去首页选择收集车')

  await breakServer({ path: LIMIT, times: 1, delay: 300 })
  const late = call('fwck_form_zj', 'setyzh', 'farm-01', '王家湾生猪养殖场')
  await vi.waitUntil(async () => (await arrived(LIMIT)).length === 2)
  await breakServer({ path: LIMIT, status: 500 })
  await button('扫描养殖场二维码').click()
  await typeCode('5101001204')
  await expect.element(field('养殖场：')).toHaveValue('白水种猪场')
  await late
  await isHeldUpBy('请去PC端填写暂存池容积')
})

test('a farm whose limit could not be had gets it before the next try', async () => {
  await as('fwyz')
  await breakServer({ path: LIMIT, status: 500, times: 1 })
  await openView('pages/fw/fwck_form_zj')
  await page.getByPlaceholder('出库量').fill('5')
  await isHeldUpBy('请去PC端填写暂存池容积')
  await expect.element(page.getByPlaceholder('小于等于')).toHaveValue('5')
  await isHeldUpBy('请拍照后上传')
})

test('the limit of a farm that came for one record holds for the next', async () => {
  await as('fwyz')
  await breakServer({ path: LIMIT, times: 1, held: true })
  await openView('pages/fw/fwck_form_zj')
  await page.getByPlaceholder('出库量').fill('5')
  await answerNow()
  await expect.element(page.getByPlaceholder('小于等于')).toHaveValue('5')
  await takePhoto('附件信息')
  network.change(false)
  await button('提交').click()
  await button('另建一单').click()
  network.change(true)
  await page.getByPlaceholder('小于等于').fill('6')
  await isHeldUpBy('请拍照后上传')
})

test('a changed storage-in record keeps what was not touched, and loses the removed photo', async () => {
  await as('fw')
  updateState('belong_id', 'another-plant')
  await openView('pages/fw/fwbs_rk_detail_main', { extras: { ruku_id: 1 } })
  await button('修改').click()
  await removeFirstPhoto()
  await field('入库备注').fill('已复核')
  await isHeldUpBy('上传完成！')
  expect(await arrivalAt('//api/fecesruku/posteditruku')).toMatch(
    /handler_id=manure-01 ruku_id=1 device_id=2 ruku_date=\S+ from_ids=7 ruku_amount=6 remark=已复核 poo_type=牛粪 chepai_no=川A6F101 param_action=submit del_file_ids=\w+-0 upload_photo_count=0/,
  )
  await expect.element(page.getByText('已复核')).toBeVisible()
  expect(button('查看照片2').query()).toBeNull()
})

test('other collections bring their kind, amount and truck, and leave what else was entered', async () => {
  await as('fw')
  const form = await openView('pages/fw/fwbs_rk_form', { extras: { data_title: 'add' } })
  await field('入库备注').fill('雨天')
  callIn(form, 'setshuju', '1', '猪粪', '川A6F101', 3, '', '')
  callIn(form, 'setshuju', '8', '湿粪', '川A6F102', 2.5, '', '')
  const shown = { 粪污类别: '湿粪', '入库量/吨': '2.5', 运输车辆: '川A6F102', 入库备注: '雨天' }
  for (const [name, text] of Object.entries(shown)) await expect.element(field(name)).toHaveValue(text)
})

test.for([
  ['fw', ['修改', '审核通过']],
  ['fwsj', []],
  ['fwgl', []],
] as const)('of a storage-in record that %s reads he may do: %j', async ([account, may]) => {
  await as(account)
  await openView('pages/fw/fwbs_rk_detail_main', { extras: { ruku_id: 1 } })
  await expect.element(button('查看照片2')).toBeVisible()
  expect(['修改', '审核通过'].filter(deed => button(deed).query())).toEqual(may)
})

test('the opinion of a return whose answer was lost does not go out with the next audit', async () => {
  await as('fw')
  await openView('pages/fw/fwbs_rk_detail_main', { extras: { ruku_id: 1 } })
  await field('审核意见').fill('数量不符')
  await breakServer({ path: '//api/FecesRuku/PostAudit', times: 1, cut: 'reply' })
  await button('审核退回').click()
  await dismiss('记录可能已经保存')
  await expect.element(field('审核意见')).toHaveValue('')
  back()
  await expect.poll(() => openViews().map(({ id }) => id)).not.toContain('fwbs_rk_detail_main')
})

test('a reason that was written for a return does not go out with a pass', async () => {
  await as('fw')
  await openView('pages/fw/fwbs_rk_detail_main', { extras: { ruku_id: 1 } })
  await field('审核意见').fill('数量不符')
  await button('审核通过').click()
  await dismiss('状态修改成功')
  const [audit] = await arrived('//api/FecesRuku/PostAudit')
  expect(Object.fromEntries(audit?.values ?? [])).toMatchObject({ type: 0, audit_reason: '' })
})

test('whether an order was cancelled is read in its list when no answer came', async () => {
  await as('fw')
  await openView('pages/fw/fwbs_dqz_list_main')
  await row('青山牛场').click()
  await breakServer({ path: '/api/fecesshouji/PostCancelOrder', times: 1, cut: 'reply' })
  await button('取消接单').click()
  await button('是').click()
  await dismiss('记录可能已经保存')
  await expect.element(row('王家湾生猪养殖场')).toBeVisible()
  await expect.element(row('青山牛场')).not.toBeInTheDocument()
})

test('changed evidence keeps its truck, driver and place, and outlasts every reply but a lost login', async () => {
  await as('fw')
  await openView('pages/fw/fwbs_dqz_form', { extras: { action: 'change', shouji_id: 4 } })
  await removeFirstPhoto()
  await breakServer({ path: EVIDENCE, times: 1, body: '{"status":-1,"msg":"不行"}' })
  await isHeldUpBy('不行')
  expect(await arrivalAt(EVIDENCE)).toMatch(
    /shouji_id=4 cp_guid=farm-04 longitude=104.081000 latitude=30.675000 truck_id=1 handler_id=manure-01 shouji_amount=2.1 driver_id=user-fwsj remark=0 del_file_ids=\w+-0 poo_type=猪粪 upload_photo_count=0/,
  )
  await breakServer({ path: EVIDENCE, times: 1, status: 500, body: '出错了' })
  await isHeldUpBy('500')
  await dismiss('出错了')
  await breakServer({ path: EVIDENCE, times: 1, body: '{"status":-2}' })
  await button('提交').click()
  await dismiss('未保存的修改将会丢失')
  await isLoggedOut()
})

test('evidence goes out at once, and from where it was begun', async () => {
  await as('fwsj')
  truckChoice.set({ name: '川A6F102', truck_id: 2 })
  standAt({ longitude: '104.060000', latitude: '30.670000', address: '' })
  await openView('pages/fw/fwbs_dqz_form', { extras: { action: 'add', shouji_id: 1, cp_guid: 'farm-01' } })
  await field('收集数量：').fill('3')
  await addPhoto()
  standAt({ longitude: '104.200000', latitude: '30.700000', address: '' })
  await isHeldUpBy('上传完成！')
  expect(await arrivalAt(EVIDENCE)).toContain('longitude=104.060000 latitude=30.670000')
  expect(await arrived('//api/fecesshouji/GetFecesShouji')).toEqual([])
})

test('a record of a phone that found its place late keeps that place when it is sent again from elsewhere', async () => {
  await as('fwsj')
  truckChoice.set({ name: '川A6F102', truck_id: 2 })
  standAt()
  const open = () => openView('pages/fw/fwbs_dqz_form', { extras: { action: 'add', shouji_id: 1, cp_guid: 'farm-01' } })
  const form = await open()
  await dismiss('获取百度定位位置信息失败')
  await field('收集数量：').fill('3')
  await addPhoto()
  standAt({ longitude: '104.060000', latitude: '30.670000', address: '' })
  await breakServer({ path: EVIDENCE, times: 1, status: 500 })
  await button('提交').click()
  await dismiss('本单已保存在手机上')
  form?.close()
  standAt({ longitude: '104.300000', latitude: '30.800000', address: '' })
  await open()
  await button('是').click()
  await isHeldUpBy('上传完成！')
  const places = (await arrived(EVIDENCE)).map(({ values }) => Object.fromEntries(values).longitude)
  expect(places).toEqual(['104.060000', '104.060000'])
})

test('a collection is corrected from its record until it is in store', async () => {
  await as('fwsj')
  await openView('pages/fw/fwbs_list_main')
  await row('河湾肉牛场').click()
  await expect.element(page.getByRole('heading', { name: '收集记录详情' })).toBeVisible()
  await expect.element(button('查看照片2')).toBeVisible()
  expect(button('修改').query()).toBeNull()
  findView('fwbs_detail')?.close()
  await row('白水种猪场').click()
  await button('修改').click()
  await expect.element(field('收集数量：')).toHaveValue('2.1')
  await field('收集数量：').fill('2.4')
  await isHeldUpBy('上传完成！')
  await expect.element(row('白水种猪场')).toHaveTextContent('2.4吨')
  expect(openViews().map(({ id }) => id)).not.toContain('fwbs_detail')
})

test('a supervisor reads what a driver has to fetch, and leaves it to him', async () => {
  await as('fwgl')
  await openView('pages/fw/fwbs_dqz_list_main')
  await row('待取证').first().click()
  await sees('报收信息')
  expect(button('取证').query()).toBeNull()
})

test('a driver who has no truck yet chooses it in the form, and has it in the next record', async () => {
  await as('fwsj')
  await openView('pages/fw/fwck_form_zj')
  await field('收集车：').click()
  await button('川A6F102').click()
  await expect.element(field('收集车：')).toHaveValue('川A6F102')
  expect(truckChoice.get()).toEqual({ name: '川A6F102', truck_id: 2 })
  await call('fwck_form_zj', 'setyzh', 'farm-02', '青山牛场')
  await page.getByPlaceholder('小于等于').fill('5')
  await takePhoto('附件信息')
  network.change(false)
  await button('提交').click()
  await button('另建一单').click()
  await expect.element(field('养殖场：')).toHaveValue('')
  await expect.element(field('收集车：')).toHaveValue('川A6F102')
})

test('a driver finds his truck again, and never that of another one', async () => {
  await as('fwsj')
  const drives = (userid: string) => updateState('userid', userid)
  truckChoice.set({ name: '川A6F102', truck_id: 2 })
  drives('user-other')
  await openView('pages/fw/fwck_form_zj')
  await expect.element(page.getByPlaceholder('还未选择收集车，请返回首页选择')).toHaveValue('')
  findView('fwck_form_zj')?.close()
  truckChoice.set({ name: '川A6F101', truck_id: 1 })
  drives('user-fwsj')
  await openView('pages/fw/fwck_form_zj')
  await expect.element(field('收集车：')).toHaveValue('川A6F102')
})

test("changed evidence without a truck doesn't get the one that is chosen on the home", async () => {
  await as('fwsj')
  truckChoice.set({ name: '川A6F102', truck_id: 2 })
  await breakServer({ path: '//api/fecesshouji/GetFecesShouji', body: '{"cp_guid":"farm-04","shouji_amount":2}' })
  await openView('pages/fw/fwbs_dqz_form', { extras: { action: 'change', shouji_id: 4 } })
  await isHeldUpBy('还未选择收集车，请返回首页选择')
})

test("a plant returns a product, also where the phone doesn't know its position", async () => {
  await as('fw')
  standAt()
  await openView('pages/fw/fwht')
  await dismiss('获取百度定位位置信息失败：')
  await page.getByPlaceholder('出库数量小于等于80').fill('100.125')
  call('fwht', 'setzzh', 1, '青山柑橘园', 120)
  await field('还田面积/亩：').fill('20')
  await isHeldUpBy('成品出库数量应小于等于库存')
  await field('成品出库种类：').click()
  await page.getByRole('menuitemradio', { name: '沼液' }).click()
  await takePhoto('附件信息')
  await isHeldUpBy('上传完成！')
  expect(await arrivalAt('//api/Inout/PostAddPlanterInstock')).toMatch(
    /outstock_id=0 longitude=0 latitude=0 outstock_from=2 .* product_type=2 product_amount=100.125 /,
  )
})

test("the chart's first day exists in a shorter month", async () => {
  await as('fw')
  vi.setSystemTime('2027-03-31T10:00')
  await openView('pages/fw/history_echart', { extras: { sensorId: 101, danwei: '℃' } })
  await expect.element(field('起始日期')).toHaveValue('2027-02-28')
})

test.for([
  ['a new record', { data_title: 'add' }, '白水种猪场', '大柏生猪专业社'],
  ['a stored one', { data_title: 'change', ruku_id: 1 }, undefined, '河湾肉牛场'],
] as const)(
  'in %s, what was chosen is ticked when the list is opened again or refreshed',
  async ([, extras, first, second]) => {
    await as('fw')
    await openView('pages/fw/fwbs_rk_form', { extras })
    const collections = field('收集单：')
    if (first) {
      await collections.click()
      await row(first).click()
      await button('提交').last().click()
    }
    await expect.element(collections).toHaveValue('共1单')
    await collections.click()
    if (first) await row(second).click()
    await expect.element(row(second)).toHaveAttribute('aria-pressed', 'true')
    await call('fwbs_drk_choose', 'pulldownRefresh')
    await button('提交').last().click()
    await expect.element(collections).toHaveValue(first ? '共2单' : '共1单')
    await expect.element(field('入库量/吨：')).toHaveValue(first ? '6.3' : '6')
  },
)

test('the limit: a record whose limit could not be had waits on the phone', async () => {
  await as('fwyz')
  await breakServer({ path: LIMIT, status: 500, times: 1 })
  await openView('pages/fw/fwck_form_zj')
  await page.getByPlaceholder('出库量').fill('5')
  await takePhoto('附件信息')
  network.change(false)
  await button('提交').click()
  await sees('本单已保存在手机上')
  await button('继续本单').click()
  network.change(true)
  await isHeldUpBy('请去PC端填写暂存池容积')
  await expect.element(page.getByPlaceholder('小于等于')).toHaveValue('5')
  await button('提交').click()
  await sees('上传完成！')
})
