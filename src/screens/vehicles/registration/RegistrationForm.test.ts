import { beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { findView, network, openView, storage } from '#platform'
import { app, app_truck, ask } from '#requests'
import { settings } from '#settings'
import { arrived, breakServer, logIn, restartClient, setSwitches, startClient } from '#tests/client'
import { choose, fillRegistration, scan, typeRegistration } from '#tests/steps/vehicles'
import { block, button, input, isHeldUpBy, listed, sign, takePhoto } from '#tests/user'
import type { Vehicle } from '../record/vehicle'

const SEND = '/api/Truck/PostAddTruck'
const DRAFT = '$clba_formuser-truck'

const signature = page.getByRole('img', { name: '已签' })

async function send(question: string) {
  await button('提交').click()
  await expect.element(page.getByText(question)).toBeVisible()
  await button('是').click()
  await expect.poll(() => findView('clba_form')).toBeUndefined()
  const [sent] = await arrived(SEND)
  return { texts: Object.fromEntries(sent?.values ?? []), blocks: sent?.files.map(({ key }) => key.split('@').at(-1)) }
}

beforeEach(async () => {
  await startClient()
  await logIn('truck')
})

test('a vehicle is filed with a known unit only, and its password is in no draft and no log', async () => {
  const logged = vi.spyOn(console, 'info')
  await openView('pages/clba_form')
  await expect.element(input('承运人电话')).toBeDisabled()
  await isHeldUpBy('车牌号 不允许为空')
  await fillRegistration('ab123')
  await expect.poll(() => storage.get(DRAFT)).toContain('"block":"93"')
  expect(storage.get(DRAFT)).not.toContain('lorry-77')

  await input('车载定位器编码').fill('1234')
  await isHeldUpBy('该GPS暂未登记，请登记后再使用！')
  await scan('868120100000020')
  await expect.element(input('车载定位器编码')).toHaveValue('868120100000020')

  const { texts, blocks } = await send('确认表单信息是否无误。是否提交？')
  expect(texts).toMatchObject({
    truck_no: `${settings.plateProvince}AAB123`,
    truck_owner: '车师傅',
    serviceid: 'gps-20',
    check_arr: '1,1,1',
    check_items: '1,2,3',
    vehicle_lic_name: '青林省,安宁市,青河县',
    vehicle_lic_fullarea: expect.stringMatching(/^[^,]+,[^,]+,[^,]+100$/),
    incounty: '1',
  })
  expect(blocks).toEqual(['1', '3', '2', '91', '92', '93'])
  expect(storage.get(DRAFT)).toBe('')
  expect(JSON.stringify(logged.mock.calls)).toContain('truck_pwd')
  expect(JSON.stringify(logged.mock.calls)).not.toContain('lorry-77')
})

test('another type of vehicle has no check items, unless the area takes pig transports only', async () => {
  await openView('pages/clba_form')
  await typeRegistration('00000')
  await block('车厢内外').getByRole('radio', { name: '是' }).click()
  await takePhoto('车厢内外')
  await choose('其它车辆')
  await button('取消').click()
  await expect.element(block('车厢内外').getByRole('button', { name: '查看照片1' })).toBeVisible()
  await choose('其它车辆')
  await button('确认切换').click()
  await expect.element(block('检查项目')).not.toBeInTheDocument()
  await isHeldUpBy('车辆照片 不允许为空，点+号拍照上传')
  findView('clba_form')?.close()

  await setSwitches({ TZTRUCK_INCLUDE: 0, TRUCK_SELFNO: '1', TRUCKLIC_MUST: 1, MAX_LOAD: 20 })
  await app.switches.read()
  await openView('pages/clba_form')
  await button('是').click()
  await expect.element(input('车牌号')).toHaveValue('00000')
  await expect.element(block('车厢内外').getByRole('radio', { name: '否' })).toBeChecked()
  await isHeldUpBy('备案编号 不允许为空')
  await input('备案编号').fill('5101009999')
  await isHeldUpBy('设置密码 不允许为空')
  for (const name of ['设置密码', '重复密码']) await input(name).fill('000000')
  await isHeldUpBy('道路运输经营许可证号码 不允许为空')
  await input('荷载（吨）').fill('21')
  await isHeldUpBy('荷载 不能大于20吨')
})

test('another type of card and a corrected plate change nothing else', async () => {
  await openView('pages/clba_form')
  await input('车牌号').fill('b1234')
  await takePhoto('车辆照片', '拍照')
  await sign()
  await choose('单位')
  await expect.element(input('承运单位')).toHaveValue('车师傅')
  await expect.element(input('联系电话')).toHaveValue('13900000001')
  await expect.element(input('联系电话')).toBeDisabled()
  await input('车牌号').fill('b12345')
  await page.getByLabelText('发牌字母').selectOptions('C')
  await expect.element(block('车辆照片').getByRole('button', { name: '查看照片1' })).toBeVisible()
  await expect.element(signature).toBeVisible()
})

test('all but the passwords and the signature outlasts an interruption, under the items with which it was begun', async () => {
  await openView('pages/clba_form')
  await fillRegistration('ab123')
  await restartClient()
  await breakServer({ path: '/api/Truck/GetTruckCheckItem', status: 500 })
  await openView('pages/clba_form')
  await button('是').click()
  await expect.element(block('粪便').getByRole('button', { name: '查看照片1' })).toBeVisible()
  for (const name of ['设置密码', '重复密码']) await input(name).fill('000000')
  await isHeldUpBy('请承运人签字！')
  await sign()

  const { texts, blocks } = await send('该车辆将在青河县完成备案审核，确认信息完全无误。是否提交？')
  expect(texts).toMatchObject({ check_items: '1,2,3', check_arr: '1,1,1', sign: expect.stringContaining('data:image') })
  expect(texts.vehicle_lic_fullarea).toMatch(/^[^,]+,[^,]+,[^,]+100$/)
  expect(blocks).toEqual(['1', '3', '2', '91', '92', '93'])
})

test('a draft that was begun before the check items came gets them when it is resumed', async () => {
  storage.set(DRAFT, JSON.stringify({ truck_brand: '未交' }))
  const item = { item_id: 3, item_ctt: '车厢内外', is_must: 'false' }
  await breakServer({ path: '/api/Truck/GetTruckCheckItem', body: JSON.stringify([item]) })
  await openView('pages/clba_form')
  await button('是').click()
  await expect.element(block('车厢内外')).toBeVisible()
  await expect.element(input('车辆品牌')).toHaveValue('未交')
  // Also where a new registration may leave out its picture.
  await block('车厢内外').getByRole('radio', { name: '是' }).click()
  expect(block('车厢内外').element().querySelector('.photo-block-required')).not.toBeNull()
})

test('the next vehicle is checked like one that came from a draft and was sent in vain', async () => {
  await openView('pages/clba_form')
  await input('车牌号').fill('ab123')
  await restartClient()
  await openView('pages/clba_form')
  await button('是').click()
  await fillRegistration('ab123')
  network.change(false)
  await button('提交').click()
  await button('是').click()
  await button('另建一单').click()
  await expect.element(input('车牌号')).toHaveValue('')
  network.change(true)
  await fillRegistration('ab124')
  const { texts } = await send('该车辆将在青河县完成备案审核，确认信息完全无误。是否提交？')
  expect(texts).toMatchObject({ check_items: '1,2,3', check_arr: '1,1,1' })
})

test('a carrier registers under the number that he has now', async () => {
  storage.set(DRAFT, JSON.stringify({ truck_brand: '未交', owner_telno: '13800000000' }))
  await openView('pages/clba_form')
  await button('是').click()
  await expect.element(input('车辆品牌')).toHaveValue('未交')
  await expect.element(input('承运人电话')).toHaveValue('13900000001')
})

test.for([
  ['个人', '车师傅', '13900000001'],
  ['单位', '旧名', '13811112222'],
] as const)('a carrier who changes a vehicle of the kind %s finds %s there', async ([card_type, name, number]) => {
  const stored = await ask(app_truck.GetTruckDetail, ['truck-04'])
  const former = { card_type, truck_type: '屠宰', truck_owner_name: '旧名', owner_telno: '13811112222' }
  await openView('pages/clba_form', { extras: { method: 'edit', result: { ...stored, ...former } as Vehicle } })
  const [carrier, phone] = card_type === '单位' ? ['承运单位', '联系电话'] : ['承运人姓名', '承运人电话']
  await expect.element(input(carrier)).toHaveValue(name)
  await expect.element(input(phone)).toHaveValue(number)
  await expect.element(page.getByRole('radio', { name: '其它车辆' })).toBeChecked()
  await expect.element(block('检查项目')).not.toBeInTheDocument()
})

test('the pictures that another type of vehicle clears are removed from the stored record', async () => {
  await openView('pages/clba_list_sub')
  await listed.getByText('青A45678').click()
  await button('修改').click()
  await choose('其它车辆')
  await button('确认切换').click()
  await choose('生猪专用运输车辆')
  for (const item of ['车厢为金属', '车厢内外', '配备粪便']) {
    await block(item).getByRole('radio', { name: '是' }).click()
    await takePhoto(item, item === '配备粪便' ? '拍照' : undefined)
  }
  await sign()
  await send('该车辆将在青河县完成备案审核，确认信息完全无误。是否提交？')
  const stored = await ask(app_truck.GetTruckDetail, ['truck-04'])
  expect(stored?.check_photo_list?.map(({ file_path }) => file_path.split('/')[1])).toEqual([
    'upload',
    'upload',
    'upload',
  ])
})

test('a stored vehicle is changed from its detail, and the draft of a new one stays', async () => {
  const draft = JSON.stringify({ truck_brand: '未交' })
  storage.set(DRAFT, draft)
  await openView('pages/clba_list_sub')
  await listed.getByText('青A45678').click()
  await button('修改').click()
  await expect.element(input('车牌号')).toHaveValue('45678')
  await expect.element(input('设置密码')).not.toBeInTheDocument()
  await input('车辆品牌').fill('福田')
  await block('道路运输证').getByRole('button', { name: '删除照片1' }).click()
  await button('是').click()
  await isHeldUpBy('请承运人签字！')
  await sign()

  const { texts, blocks } = await send('该车辆将在青河县完成备案审核，确认信息完全无误。是否提交？')
  expect(texts).toMatchObject({
    truck_guid: 'truck-04',
    truck_no: '青A45678',
    del_file_ids: expect.stringMatching(/^[\da-f]+-5$/),
    check_arr: '1,1,1',
  })
  expect(texts).not.toHaveProperty('vehicle_lic_fullarea')
  expect(blocks).toEqual([])
  await expect.element(block('车辆信息').getByText('福田')).toBeVisible()
  expect(storage.get(DRAFT)).toBe(draft)
})
