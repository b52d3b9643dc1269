import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { thisMinute, today } from '#blocks/dates'
import { back, findView, network, openView, storage } from '#platform'
import { updateState } from '#requests'
import { arrivalAt, arrived, breakServer, lastSent, startClient } from '#tests/client'
import { field, send } from '#tests/steps/farmForm'
import { addPhoto, button, dismiss, enter, isHeldUpBy, pick } from '#tests/user'

const ADD = '/api/Kestrav/PostAddPurchase'
const operation = (name: string) => page.getByRole('radio', { name })
const row = (name: string) => page.getByRole('row').filter({ hasText: name })

beforeEach(async () => {
  await startClient()
  await enter('met')
})

test('a purchase is checked in order, sums exactly, and stands in the table', async () => {
  storage.set('$Kestrav_numPoint', 'yes')
  await page.getByText('采购管理').click()
  await page.getByText('采购录入').click()
  await expect.element(field('名称')).toHaveValue('玉米')
  await pick('名称', '预混料')
  await isHeldUpBy('预混料名称不允许为空')
  await field('预混料名称').fill('四号料')
  await isHeldUpBy('数量不允许为空')
  await field('数量').fill('0')
  await isHeldUpBy('数量不能为0')
  await field('数量').fill('1.5')
  await isHeldUpBy('数量请输入正整数')
  await field('数量').fill('3')
  await button('小数点').click()
  await expect.element(field('单价')).toHaveValue('0.')
  await isHeldUpBy('单价请输入有效的整数或小数')
  await field('单价').fill('0.1')
  await isHeldUpBy('采购照片不允许为空')
  await addPhoto()
  await send()

  expect(await arrivalAt(ADD)).toContain(
    'buy_id=0 buy_type=0 OutDid=0 goods_type=原料 goods_unit=公斤 goods_name=预混料 single_price=0.1 buy_num=3 ' +
      `total_price=0.3 occur_date=${today()} agency=0 health_condition=0 isolation_date=0 cert_no=0 check_res=0 ` +
      'del_file_ids=0 upload_photo_count=1 colony_guid=0 ck_guid=0 udefinename=四号料',
  )
  await page.getByText('采购记录').click()
  await expect.element(row('预混料')).toHaveTextContent('3公斤')
})

test('an entry of the names that has no value is no name', async () => {
  const names = [
    { value: '', text: '请选择' },
    { value: '1', text: '玉米' },
  ]
  await breakServer({ path: '/api/Base/GetGoodsTypeList', body: JSON.stringify(names) })
  await openView('pages/caigou_form')
  await isHeldUpBy('名称不允许为空')
  await pick('名称', '玉米')
  await isHeldUpBy('数量不允许为空')
  await pick('名称', '请选择')
  await isHeldUpBy('名称不允许为空')
})

test('a top-up takes unit and price from the store, and leaves nothing behind in a new purchase', async () => {
  await breakServer({
    path: '/api/Kestrav/GetPurchaseItem',
    body: '[{"goods_name":"玉米","stock_left":"0.00"}]',
    times: 1,
  })
  await openView('pages/caigou_form')
  await operation('补充库存').click()
  await expect.element(page.getByText('暂时没有有库存的物品，切换操作为新增立即采购')).toBeVisible()
  await isHeldUpBy('名称不允许为空')
  await pick('类别', '消毒药')
  await expect.element(field('名称')).toHaveValue('戊二醛溶液 (库存30瓶)')
  await expect.element(field('单价')).toHaveValue('25')
  await operation('新增').click()
  await expect.element(field('单价')).toHaveValue('')
  await expect.element(field('名称')).toHaveValue('')
  await operation('补充库存').click()
  await field('数量').fill('5')
  await addPhoto()
  await send()
  expect(await arrivalAt(ADD)).toMatch(
    /buy_id=farm-01-buy-5 .* goods_unit=瓶 goods_name=戊二醛溶液 .* total_price=125 /,
  )
  await openView('pages/caigou_tab_main')
  await expect.element(row('戊二醛溶液')).toHaveTextContent('35瓶35')
})

test('goods from the store bring their unit and price, whatever was typed, and new goods begin without figures', async () => {
  const drug = { stock_left: '5', goods_unit: '支' }
  const items = [
    { ...drug, buy_id: 'one', goods_name: '伊维菌素注射液', single_price: 30 },
    { ...drug, buy_id: 'farm-01-buy-4', goods_name: '氟苯尼考粉', single_price: 18 },
  ]
  await breakServer({ path: '/api/Kestrav/GetPurchaseItem', body: JSON.stringify(items) })
  await openView('pages/caigou_form')
  await pick('类别', '兽药')
  await field('名称').fill('青霉素')
  await field('单价').fill('99')
  await field('数量').fill('3')
  await operation('补充库存').click()
  await expect.element(field('名称')).toHaveValue('伊维菌素注射液 (库存5支)')
  await expect.element(field('单价')).toHaveValue('30')
  await expect.element(field('数量')).toHaveValue('3')
  await field('单价').fill('33')
  await field('数量').fill('4')
  await field('名称').click()
  await page.getByRole('menuitemradio').first().click()
  await expect.element(field('单价')).toHaveValue('33')
  await pick('名称', '氟苯尼考粉 (库存5支)')
  await addPhoto()
  // A record that comes back from the phone has all of it.
  await breakServer({ path: ADD, status: 500, times: 1 })
  await send()
  await button('继续本单').click()
  findView('caigou_form')?.close()
  await openView('pages/caigou_form')
  await button('是').click()
  await send()
  await expect.poll(() => findView('caigou_form')).toBeUndefined()
  const topUp = {
    buy_id: 'farm-01-buy-4',
    goods_name: '氟苯尼考粉',
    goods_unit: '支',
    single_price: '18',
    buy_num: '4',
  }
  expect(await lastSent(ADD)).toMatchObject({ ...topUp, total_price: '72' })
  await openView('pages/caigou_form')
  await pick('类别', '兽药')
  await field('名称').fill('青霉素')
  await operation('补充库存').click()
  await expect.element(field('单价')).toHaveValue('30')
  await operation('新增').click()
  await expect.element(field('名称')).toHaveValue('青霉素')
  await expect.element(field('单价')).toHaveValue('')
})

test('a price that was typed before the store has answered stays', async () => {
  await breakServer({ path: '/api/Kestrav/GetPurchaseItem', times: 1, status: 500 })
  await openView('pages/caigou_form')
  await operation('补充库存').click()
  await button('确定').click()
  await field('单价').fill('3.5')
  await field('数量').fill('300')
  await field('名称').click()
  await expect.element(field('名称')).toHaveValue('玉米 (库存500公斤)')
  await expect.element(field('单价')).toHaveValue('3.5')
  // Goods of another kind bring their own.
  await page.getByRole('menuitemradio').first().click()
  await pick('类别', '商品饲料')
  await expect.element(field('单价')).toHaveValue('3.4')
})

test('a stored purchase is put right under its key, with a day that a new one could not have', async () => {
  await openView('pages/caigou_tab_main')
  await row('氟苯尼考粉').click()
  await button('修改').click()
  await expect.element(field('单位')).toHaveValue('袋')
  await field('数量').fill('44')
  await button('删除照片1').click()
  await button('是').click()
  await isHeldUpBy('采购照片不允许为空')
  await addPhoto()
  await send()
  expect(await arrivalAt(ADD)).toMatch(
    /buy_id=farm-01-buy-4 .* goods_name=氟苯尼考粉 .* total_price=792 .* del_file_ids='farm-01-receipt-4' /,
  )
  await expect.element(page.getByRole('definition').filter({ hasText: '44袋' })).toBeVisible()
})

test('whoever leaves a stored purchase as it came is not asked, however late it came', async () => {
  await breakServer({ path: '/api/Kestrav/GetPurchaseDetail', status: 500, times: 1 })
  await openView('pages/caigou_form', { extras: { data_id: 'farm-01-buy-4' } })
  await button('确定').click()
  await button('重新加载').click()
  await expect.element(field('单价')).toHaveValue('18')
  back()
  await expect.poll(() => findView('caigou_form')).toBeUndefined()
})

test('a stored purchase tops nothing up, and another kind begins with the first of its names and units', async () => {
  const stored = { goods_type: '兽药', goods_name: '氟苯尼考粉', goods_unit: null, single_price: 18, photo_list: [] }
  await breakServer({ path: '/api/Kestrav/GetPurchaseDetail', body: JSON.stringify(stored) })
  await openView('pages/caigou_form', { extras: { data_id: 'farm-01-buy-4' } })
  await expect.element(field('单价')).toHaveValue('18')
  await operation('补充库存').click()
  await expect.element(operation('新增')).toBeChecked()
  await pick('类别', '原料')
  await expect.element(field('名称')).toHaveValue('玉米')
  await expect.element(field('单位')).toHaveValue('公斤')
  await pick('名称', '预混料')
  await pick('单位', '吨')
  await pick('类别', '疫苗')
  await expect.element(field('名称')).toHaveValue('口蹄疫O型灭活疫苗')
  await expect.element(field('单位')).toHaveValue('毫升')
  expect(field('预混料名称').query()).toBeNull()
  await pick('类别', '兽药')
  await expect.element(field('名称')).toHaveValue('氟苯尼考粉')
})

test("a dealer's delivery is booked as it came, or turned down", async () => {
  await page.getByText('养殖档案').click()
  await page.getByText('购货确认').click()
  await page.getByText('母猪配合饲料').click()
  await button('确认收货').click()
  await expect.element(field('数量')).toHaveAttribute('readonly')
  await addPhoto()
  await send()
  expect(await arrivalAt(ADD)).toMatch(
    /buy_id=0 .* goods_type=商品饲料 goods_unit=袋 .* buy_num=30 .* ck_guid=delivery-2 /,
  )
  await expect.element(page.getByRole('button', { name: '母猪配合饲料' })).toHaveTextContent('已收货')
  expect(findView('xsck_jydetail_yzh')).toBeUndefined()

  await page.getByText('仔猪配合饲料').click()
  await breakServer({ path: '/api/SLProc/GetCheckReceive_farm', times: 1, cut: 'reply' })
  await button('拒收').click()
  await button('是').click()
  await dismiss('记录可能已经保存')
  await expect.element(page.getByRole('button', { name: '仔猪配合饲料' })).toHaveTextContent('已拒收')
})

test('a received vaccine needs a price, and carries the key of its delivery', async () => {
  const res = JSON.stringify({ OutDid: 'YM-4-1', OutQty: '10.00', Unit: '瓶', illname: '口蹄疫苗' })
  await openView('pages/caigou_form_fyym', { extras: { res } })
  await isHeldUpBy('单价不允许为空')
  await field('单价').fill('0')
  await isHeldUpBy('单价请输入有效的整数或小数')
  await field('单价').fill('2.5')
  await addPhoto()
  // A delivery is booked once, so there is no other record to begin.
  network.change(false)
  await send()
  await button('确定').click()
  network.change(true)
  await send()
  expect(await arrivalAt(ADD)).toContain(
    'OutDid=YM-4-1 goods_type=疫苗 goods_unit=瓶 goods_name=口蹄疫苗 single_price=2.5 buy_num=10 total_price=25 ',
  )
  await openView('pages/caigou_tab_main')
  await row('口蹄疫苗').click()
  await button('修改').click()
  await expect.element(page.getByText('政府苗')).toBeVisible()
  await pick('类别', '兽药')
  await pick('类别', '疫苗')
  await expect.element(page.getByText('政府苗')).toBeVisible()
})

test('a delivery can be booked though its locked number is not whole', async () => {
  const delivery = { ck_guid: 'delivery-1', dealer_name: '', goods_name: '仔猪配合饲料', amount: '2.50', unit: '吨' }
  await openView('sy/xsck_jydetail_yzh', { extras: { content: { ...delivery, create_time: '' } } })
  await button('确认收货').click()
  await addPhoto()
  network.change(false)
  await send()
  await button('确定').click()
  network.change(true)
  await send()
  expect(await arrivalAt(ADD)).toMatch(RegExp(` buy_num=2.5 .* occur_date=${today()} .* ck_guid=delivery-1 `))
})

test('a delivery that is left open overnight keeps the day on which it came', async () => {
  onTestFinished(() => void vi.useRealTimers())
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() - 24 * 60 * 60 * 1000 })
  const came = today()
  const content = { ck_guid: 'delivery-1', dealer_name: '', goods_name: '仔猪配合饲料', amount: '2', unit: '吨' }
  await openView('sy/xsck_jydetail_yzh', { extras: { content: { ...content, create_time: thisMinute() } } })
  await button('确认收货').click()
  await expect.element(field('购入日期')).toHaveValue(came)
  vi.useRealTimers()
  await field('经销商').fill('青河饲料店')
  await addPhoto()
  await expect.element(field('购入日期')).toHaveValue(came)
  await send()
  expect(await arrivalAt(ADD)).toContain(` occur_date=${came} `)
})

test('animals that are brought in stand in their pen', async () => {
  await openView('pages/caiyinzhong_form')
  await pick('圈舍号', '4号舍 (存栏0头/只)')
  await field('数量').fill('6')
  await send()
  await expect.poll(() => findView('caiyinzhong_form')).toBeUndefined()
  await openView('pages/caiyinzhong_form')
  await pick('圈舍号', '4号舍 (存栏6头/只)')
})

test('only where vet drugs are traced does the menu offer them, and count the deliveries', async () => {
  const COUNT = '/api/AppYm/GetYzhForWaitCount_v162'
  await breakServer({ path: COUNT, body: '{"result":{"o":[{"ym_count":3}]}}' })
  const menu = await openView('pages/caigou_navs')
  await expect.element(page.getByText('疫苗接收')).toBeVisible()
  expect(page.getByText('兽药购入').query()).toBeNull()
  expect(await arrived(COUNT)).toEqual([])
  menu?.close()

  updateState('NEED_SYY', 1)
  await openView('pages/caigou_navs')
  await expect.element(page.getByRole('button', { name: '疫苗接收' })).toHaveTextContent('3')
  await expect.element(page.getByRole('button', { name: '兽药接收' })).toHaveTextContent('0')
  await page.getByText('采购录入').click()
  await field('类别').click()
  await expect
    .poll(() =>
      page
        .getByRole('menuitemradio')
        .elements()
        .map(kind => kind.textContent),
    )
    .toEqual(['原料', '疫苗', '消毒药', '商品饲料'])
})
