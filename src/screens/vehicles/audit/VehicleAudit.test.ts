import { beforeEach, expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { back, findView, openView } from '#platform'
import { app, getState, ask as request } from '#requests'
import { arrived, breakServer, logIn, setSwitches, startClient } from '#tests/client'
import { choose, nameRecorder, scan } from '#tests/steps/vehicles'
import { block, button, dialog, dismiss, isHeldUpBy, listed, row, sees, sign, takePhoto } from '#tests/user'
import { validity } from './FirstAudit'

const unit = page.getByPlaceholder('车载定位器编码')
const tab = (name: string) => page.getByRole('tab', { name }).click()

async function confirmed(operation: string) {
  await button('是').click()
  await expect.poll(() => findView('clba_detail_audit')).toBeUndefined()
  const [sent, ...more] = await arrived(`/api/Truck/${operation}`)
  expect(more).toEqual([])
  return { ...Object.fromEntries(sent?.values ?? []), files: sent?.files.length }
}

async function openAudit(truck_guid: string, switches = {}, truck_black = ''): Promise<void> {
  await setSwitches(switches)
  await request(app.GetFillParam, [getState().area_id, 'TRUCK_RECORDER', '青河县农业农村局'])
  await app.switches.read()
  await openView('pages/clba_detail_audit', { extras: { truck_guid, imei: 'null', truck_black } })
}

beforeEach(async () => {
  await startClient()
  await logIn('mnt')
})

test('a filing of a leap day ends with February', () => {
  expect(validity('2028-02-29').valid_date_end).toBe('2029-02-28')
})

test('the first audit waits for the filing authority, and moves the vehicle to the next tab', async () => {
  await openView('pages/clba_list_audit_main')
  await listed.getByText('青B10002').click()
  await button('确 定').click()
  await expect.element(page.getByText('请填写备案机关！')).toBeVisible()
  back()
  await expect.poll(() => findView('clba_detail_audit')).toBeUndefined()

  await listed.getByText('青B10002').click()
  await nameRecorder()
  await expect.poll(() => document.querySelector('.dialog')).toBeNull()
  await expect.element(page.getByText('青河县农业农村局')).toBeVisible()
  await expect.element(block('车辆信息').getByText('信用代码')).toBeVisible()
  await isHeldUpBy('请审核人签字！', '初审通过')
  await sign()
  await button('初审通过').click()
  expect(await confirmed('PostAuditTruck')).toMatchObject({ audit_state: '1', incounty: '0', ...validity() })
  expect(await arrived('/api/Truck/GetGPSLocationInfo')).toEqual([])
  await expect.element(listed.getByText('青B10002')).not.toBeInTheDocument()
  await tab('待终审')
  await expect.element(listed.getByText('青B10002')).toBeVisible()
})

test('a refusal needs its reason, which the carrier reads', async () => {
  await openAudit('truck-05')
  await choose('初审不通过')
  await isHeldUpBy('不通过原因 不允许为空', '初审不通过')
  await page.getByPlaceholder('请填写初审不通过具体原因').fill('照片不清晰')
  await sign()
  await button('初审不通过').click()
  expect(await confirmed('PostAuditTruck')).toMatchObject({
    audit_state: '-1',
    valid_date_start: '0',
    valid_date_end: '0',
  })
  await logIn('truck')
  await openView('pages/clba_detail_main', { extras: { truck_guid: 'truck-05' } })
  await expect.element(page.getByText('照片不清晰')).toBeVisible()
  await expect.element(button('修改')).not.toBeInTheDocument()
})

test('a strict area wants a known unit beyond the county, a photo and a signature', async () => {
  await openAudit('truck-09', { COUNTY_CTRL: '2', FINALAD_PTMUST: 1, FINALSIGN_IGNORE: '' })
  await choose('县内')
  await isHeldUpBy('现场照片 不允许为空', '终审通过')
  await unit.fill('868120100000021')
  await choose('县外')
  await isHeldUpBy('车载定位器编码 不允许为空', '终审通过')
  await scan('77')
  await dismiss('该GPS暂未登记，请登记后再使用！')
  await expect.element(unit).toHaveValue('')
  await unit.fill('868120100000021')
  await isHeldUpBy('最后位置：青林省', '检测')
  await takePhoto('现场照片')
  await isHeldUpBy('请审核人签字！', '终审通过')
  await sign()
  await unit.fill('77')
  await isHeldUpBy('该GPS暂未登记，请登记后再使用！', '终审通过')
  await unit.fill('868120100000022')
  await button('终审通过').click()
  expect(await confirmed('PostFinalAuditTruckInfo')).toMatchObject({
    audit_state: '2',
    incounty: '1',
    serviceid: 'gps-22',
    files: 1,
  })
})

test('without switches the final audit asks for nothing', async () => {
  await openAudit('truck-09')
  await button('终审通过').click()
  expect(await confirmed('PostFinalAuditTruckInfo')).toMatchObject({ audit_state: '2', imei: '0', sign: '0' })
})

test('a refusal that is taken back leaves the vehicle its unit, or the one that the official has put in', async () => {
  await openAudit('truck-08', { COUNTY_CTRL: 3 })
  await expect.element(unit).toHaveValue('868120100000008')
  await unit.fill('868120100000021')
  await takePhoto('现场照片')
  await choose('终审不通过')
  await choose('终审通过')
  await button('终审通过').click()
  const sent = await confirmed('PostFinalAuditTruckInfo')
  expect(sent).toMatchObject({ audit_state: '2', imei: '868120100000021', files: 1 })
})

test('a final refusal goes without unit and photos, whatever a pass would need', async () => {
  await openAudit('truck-08', { COUNTY_CTRL: 3, FINALAD_PTMUST: 1, FINALSIGN_IGNORE: 1 })
  await takePhoto('现场照片')
  await choose('终审不通过')
  await choose('终审通过')
  await expect.element(unit).toHaveValue('868120100000008')
  await choose('终审不通过')
  await page.getByPlaceholder('请填写终审不通过具体原因').fill('未安装')
  await button('终审不通过').click()
  expect(await confirmed('PostFinalAuditTruckInfo')).toMatchObject({
    audit_state: '-2',
    audit_reason: '未安装',
    imei: '0',
    files: 0,
  })
})

test.for(['truck-08', 'truck-02'])(
  'the audits of %s are taken back with a reason of 60 characters at most',
  async guid => {
    await openAudit(guid)
    await button('反审核').click()
    await page.getByPlaceholder('反审核理由').fill('错'.repeat(61))
    expect(await confirmed('GetFAuditTruck')).toMatchObject({ truck_guid: guid, remark: '错'.repeat(60) })
    await openAudit(guid)
    await expect.element(button('初审通过')).toBeVisible()
  },
)

test('the standing of a vehicle: problem trips unless it is blacklisted, its unit, and the star', async () => {
  await openAudit('truck-12', {}, '1')
  await button('拉黑信息（点击此处查看详情）').click()
  await expect.element(page.getByText('运输途中擅自卸载生猪')).toBeVisible()
  expect(await arrived('/api/Truck/GetTruckBlacklist')).toEqual([])
  back()

  await openAudit('truck-13', {}, '2')
  await block('问题行程记录').getByText('2次').click()
  await expect.element(page.getByText('途中定位中断超过两小时')).toBeVisible()
  await isHeldUpBy('设备类型：有线基础型', '868120100000013')
  await button('收藏').click()
  await expect.element(button('收藏')).toHaveAttribute('aria-pressed', 'true')
  await button('收藏').click()
  await expect.element(page.getByText('取消收藏成功！')).toBeVisible()
})

test('a list names the type of a vehicle as it is called today', async () => {
  await openView('pages/clba_list_sub')
  await page.getByRole('searchbox').fill('青C20005')
  await expect.element(row('青C20005')).toHaveTextContent('生猪专用运输车辆')
})

test('a vehicle is found again in the collection, with the trip that is held against it', async () => {
  await openView('pages/clba_list_sub_collection')
  await row('青A34567').click()
  await block('问题行程记录').getByText('1次').click()
  await button('查看行程').click()
  await sees('5101001236')
  back()
  await button('收藏').click()
  await sees('取消收藏成功！')
  back()
  await expect.element(row('青A34567')).not.toBeInTheDocument()
  await expect.element(row('青A12345')).toBeVisible()
})

test('a vehicle that comes anew has its star as the server has it, and says nothing of a position that fails', async () => {
  const POSITION = '/api/Truck/GetGPSLocationInfo'
  await openView('pages/clba_list_sub_collection')
  await row('青A12345').click()
  await expect.element(button('收藏')).toHaveAttribute('aria-pressed', 'true')
  await breakServer(
    { path: POSITION, status: 500 },
    { path: '/api/Truck/GetAddTruckCollection', times: 1, cut: 'reply' },
  )
  await button('收藏').click()
  await dismiss('记录可能已经保存')
  await expect.element(button('收藏')).toHaveAttribute('aria-pressed', 'false')
  await expect.poll(() => arrived(POSITION)).toHaveLength(2)
  await expect.element(page.getByText('获取位置中...')).not.toBeInTheDocument()
  expect(dialog.query()).toBeNull()
})
