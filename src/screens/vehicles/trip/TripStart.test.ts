import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { android, findView, network, openView, position, runtime, storage } from '#platform'
import { app } from '#requests'
import { settings } from '#settings'
import { arrived, breakServer, logIn, restartClient, setSwitches, standAt, startClient } from '#tests/client'
import { fillTrip, photographTrip, scanCertificate } from '#tests/steps/vehicles'
import { button, dismiss, input, isHeldUpBy, pick, takePhoto } from '#tests/user'

const DRAFT = '$clba_ksxcuser-truck'
const START = '/api/Truck/PostAddShenbaoInfo_easy'
const UNDER_WAY = '该车辆有未结束行程，无法开始新的行程！'
const COUNTY = ['青林省', '安宁市', '青河县']

async function openForm(): Promise<void> {
  await openView('pages/clba_ksxc')
  await dismiss('请在启运前核对')
}

beforeEach(async () => {
  await startClient()
  await logIn('truck')
})
afterEach(() => void vi.restoreAllMocks())

test('a trip to a slaughterhouse is checked, outlives a reload and arrives whole', async () => {
  await openForm()
  await isHeldUpBy('动物/动物种类/具体种类 不允许为空')
  await fillTrip('5101001235')
  await isHeldUpBy('点击选择屠宰场 不允许为空')
  await input('点击选择屠宰场').click()
  await page.getByText('青河县定点屠宰场').click()
  await input('运输数量').fill('0')
  await isHeldUpBy('运输数量 不允许为空')
  await input('运输数量').fill('01')
  await isHeldUpBy('运输数量 请输入正整数')
  await input('运输数量').fill('58')
  await input('检疫证编号').fill('510100123512')
  await isHeldUpBy('请填写正确的 检疫证编号')
  await input('检疫证编号').fill('5101001235')
  await isHeldUpBy('车辆照片（正面） 不允许为空')
  await photographTrip()

  await restartClient()
  await openView('pages/clba_ksxc')
  await button('是').click()
  await dismiss('请在启运前核对')
  await button('提交').click()
  await button('是').click()
  await expect.element(page.getByText('表单提交成功')).toBeVisible()
  const [sent] = await arrived(START)
  expect(Object.fromEntries(sent?.values ?? [])).toMatchObject({
    truck_guid: 'truck-01',
    current_truckno: '青A12345',
    deliver_person: '车师傅',
    cdjy_no: '5101001235',
    type_picker: '动物/猪/猪',
    anm_type_id: '15',
    anm_num: '58',
    yongtu: '屠宰',
    upload_photo_count: '4',
    jy_full_area: COUNTY.join(),
    jy_full_index: '0,0,0',
    town: '青山乡',
    town_index: '1',
    deliver_to: `${COUNTY.join()} 青河县定点屠宰场`,
    des_guid: 'plant-01',
    longitude: expect.stringMatching(/^104\.\d{6}$/),
  })
  expect(storage.get(DRAFT)).toBe('')

  await openView('pages/clba_ksxc')
  await expect.element(page.getByRole('main').getByText(UNDER_WAY)).toBeInTheDocument()
})

test('a resumed trip starts with the vehicle that was chosen for it, and nothing is said of another one', async () => {
  const asked = async () =>
    (await arrived('/api/Truck/GetCheckMarchStatus')).map(({ values }) => Object.fromEntries(values).truck_guid)
  await breakServer({ path: '/api/Truck/GetCheckMarchStatus', body: '{"march_unfinished":0}' })
  await openForm()
  await pick('当前驾驶车辆', '青A34567')
  await expect.poll(asked).toEqual(['truck-01', 'truck-03'])

  await restartClient()
  await openView('pages/clba_ksxc')
  await button('是').click()
  await dismiss('请在启运前核对')
  await expect.element(input('当前驾驶车辆')).toHaveValue('青A34567')
  await expect.poll(async () => (await asked()).slice(2)).toEqual(['truck-03'])
})

test.for([
  ['keeps the vehicle that it began with, though another one leads the list by now', 'truck-01', '青A12345'],
  ['goes with no other vehicle by itself', 'truck-02', ''],
] as const)('a resumed trip %s', async ([_rule, offered, kept]) => {
  await openForm()
  await takePhoto('车辆照片（正面）')

  await restartClient()
  const list = [
    { truck_guid: 'truck-new', truck_no: '青A99999' },
    { truck_guid: offered, truck_no: '青A12345' },
  ]
  await breakServer({ path: '/api/Truck/GetTruckList', body: JSON.stringify({ list }) })
  await openView('pages/clba_ksxc')
  await button('是').click()
  await dismiss('请在启运前核对')
  await expect.element(input('当前驾驶车辆')).toHaveValue(kept)
  if (!kept) await isHeldUpBy('当前驾驶车辆 不允许为空')
  await expect.element(page.getByRole('button', { name: '查看照片1' })).toBeVisible()
})

test('a trip that awaits its audit blocks the button, and says nothing against another vehicle', async () => {
  await openForm()
  await pick('当前驾驶车辆', '青A34567')
  await dismiss('该车辆有未审核行程，无法开始新的行程！')
  await expect.element(button('提交')).toBeDisabled()

  await pick('当前驾驶车辆', '青A45678')
  await button('操作说明').click()
  await expect.element(page.getByText('③ 启动软件定位')).toBeVisible()
  await button('知道了').click()
  await button('下载安装').click()
  await dismiss('「Pemvo」app安装失败！')
  await button('知道了').click()
  await expect.element(button('提交')).toBeEnabled()
})

test('a vehicle whose check failed is left to the server; a position that is awaited is none', async () => {
  await setSwitches({ DES_SELECT: '0' })
  await app.switches.read()
  standAt()
  await openForm()
  await fillTrip('5101001235')
  await input('填写具体地址').fill('东街1号')
  await photographTrip()
  let answer = (): void => {}
  const answered = new Promise<void>(resolve => (answer = resolve))
  vi.spyOn(position, 'fix').mockImplementation(() => answered.then(() => position.known))
  await button('刷新位置').click()
  await expect.element(input('当前位置')).toHaveValue('获取位置中...')
  await isHeldUpBy('当前位置 不允许为空')
  standAt({ longitude: '104.070000', latitude: '30.670000', address: '东街' })
  answer()

  await breakServer({ path: '/api/Truck/GetCheckMarchStatus', status: 500, times: 1 })
  await pick('当前驾驶车辆', '青A23456')
  await dismiss('请求出错！')
  await button('提交').click()
  await button('是').click()
  await dismiss(UNDER_WAY)
  await expect.element(input('填写具体地址')).toHaveValue('东街1号')
})

test.for([
  ['ours', 1],
  ['forged', 0],
] as const)('a tracking app whose signer is %s is installed %i times', async ([certificate, times]) => {
  vi.spyOn(settings, 'trackingPackage', 'get').mockReturnValue('tracker')
  vi.spyOn(settings, 'trackingCertificate', 'get').mockReturnValue('ours')
  vi.spyOn(runtime, 'installsPackages').mockReturnValue(true)
  vi.spyOn(android, 'readPackage').mockResolvedValue({ package: 'tracker', certificate })
  const install = vi.spyOn(android, 'install').mockResolvedValue('refused')
  await breakServer({ path: '/app/pemvo.apk', status: 200, body: 'package' })
  await openForm()
  await pick('当前驾驶车辆', '青A45678')
  await button('下载安装').click()
  await dismiss('「Pemvo」app安装失败！')
  expect(install).toHaveBeenCalledTimes(times)
})

test('a code that is no certificate, or one that the carrier turns down, changes nothing', async () => {
  await openForm()
  await input('运输数量').fill('7')
  await scanCertificate('5101009999')
  await dismiss('无法识别此检疫合格证！')
  await scanCertificate('https://example.org/1')
  await dismiss('未查询到该检疫合格证！')
  await scanCertificate(JSON.stringify({ jianyi_info: { hege_no: '5101009999', deliver_num: '60（头）' } }))
  await expect.element(page.getByRole('alertdialog')).toHaveTextContent('检疫证号：5101009999 货主：- 动物种类：-')
  await button('取消').click()
  await expect.element(input('运输数量')).toHaveValue('7')
  await expect.element(input('检疫证编号')).toHaveValue('')
})

test('a corrected number changes nothing else, and another certificate leaves the address', async () => {
  await setSwitches({ DES_SELECT: '0' })
  await app.switches.read()
  await openForm()
  await fillTrip('5101001235')
  await input('填写具体地址').fill('东街1号')
  await input('检疫证编号').fill('5101001239')
  await expect.element(input('运输数量')).not.toHaveValue('')
  await scanCertificate(JSON.stringify({ jianyi_info: { hege_no: '5101009999', deliver_num: '7（头）' } }))
  await button('立即填入').click()
  await expect.element(input('运输数量')).toHaveValue('7')
  await expect.element(input('检疫证编号')).toHaveValue('5101009999')
  await expect.element(input('填写具体地址')).toHaveValue('东街1号')
})

test('a trip that was sent in vain comes back with its address, though a slaughterhouse would be asked for now', async () => {
  await openForm()
  await pick('到达地点', ...COUNTY)
  await input('填写具体地址').fill('东街1号')
  await scanCertificate('https://example.org/5101001235')
  await button('立即填入').click()
  await pick('检疫地区', ...COUNTY)
  await pick('乡镇', '青山乡')
  await photographTrip()
  network.change(false)
  await button('提交').click()
  await button('是').click()
  await button('继续本单').click()
  network.change(true)
  await restartClient()
  await openView('pages/clba_ksxc')
  await button('是').click()
  await dismiss('请在启运前核对')
  await expect.element(input('填写具体地址')).toHaveValue('东街1号')
})

test('the draft is left alone until there are vehicles; without any the screen closes', async () => {
  const draft = JSON.stringify({ anm_num: '12' })
  storage.set(DRAFT, draft)
  network.change(false)
  await openView('pages/clba_ksxc')
  await dismiss('网络无连接，暂时无法操作！')
  await breakServer({ path: '/api/Truck/GetTruckList', body: '{"list":[]}' })
  network.change(true)
  await dismiss('无审核通过车辆或车辆被列为黑名单！')
  await expect.poll(() => findView('clba_ksxc')).toBeUndefined()
  expect(storage.get(DRAFT)).toBe(draft)
})
