import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { unsentRecords } from '#blocks/page'
import { network, openView, position } from '#platform'
import { getState, updateState } from '#requests'
import { settings } from '#settings'
import { arrived, breakServer, lastSent, logIn, standAt, startClient } from '#tests/client'
import { field } from '#tests/steps/farmForm'
import { block, button, dismiss, isHeldUpBy, takePhoto } from '#tests/user'
import { masked, mayEdit } from './report'
import { calDist, LOCATING } from './useWhereabouts'

const BARN = { longitude: '104.000000', latitude: '30.000000', address: '圈舍' }

test.for([
  ['510100197001010011', '510100********0011'],
  ['510100700101001', '510100********1'],
  ['5101', '5101********'],
  [null, '********'],
] as const)('%s is shown as %s', ([card, shown]) => {
  expect(masked(card)).toBe(shown)
})

test('only a plain no forbids a change', () => {
  expect([0, '0', '', 1, undefined].map(priv_edit => mayEdit({ priv_edit }))).toEqual([false, false, false, true, true])
})

test.for([
  ['104,30.004', { metres: 445, far: '0km' }],
  ['104,30.014', { metres: 1557, far: '2km' }],
  ['104,', { metres: 0, far: '0 km' }],
  ['', { metres: 0, far: '0 km' }],
] as const)('the way to a farm at "%s"', ([farm, way]) => {
  expect(calDist({ longitude: '104', latitude: '30' }, farm)).toEqual(way)
})

test('a draft from before the categories gets them, and a refusal leaves the form, but not its reporter, where they were', async () => {
  await startClient()
  await logIn('met')
  await breakServer(
    { path: '/api/Base/GetPhotoConfig', status: 500, times: 1 },
    { path: '/api/Baoxian/PostSaveReport', body: '{"status":-5}' },
  )
  const first = await openView('pages/yzda_bxba_form')
  await expect.element(button('重新加载')).toBeVisible()
  await field('报案数量：').fill('4')
  first?.close()

  standAt()
  await openView('pages/yzda_bxba_form')
  await button('是').click()
  await takePhoto('死亡动物')
  await expect.element(block('保单凭证')).toHaveTextContent('(0张照片)')
  await isHeldUpBy('定位获取失败，请点击重试')
  standAt(BARN)
  await button('重新定位').click()
  await expect.element(field('距养殖场：')).not.toHaveValue('')
  await button('提交').click()
  await button('是').click()
  await dismiss('客户端数据待更新')
  await expect.element(field('报案数量：')).toHaveValue('4')
  standAt({ ...BARN, address: '大门', latitude: '30.600000' })
  await button('重新定位').click()
  await expect.element(field('当前位置：')).toHaveValue('大门')
  await button('提交').click()
  await button('是').click()
  await dismiss('客户端数据待更新')
  expect((await lastSent('/api/Baoxian/PostSaveReport')).report_latitude).toBe('30.600000')
})

test('a report for which the login is lost on the way waits for its user', async () => {
  await startClient()
  await logIn('met')
  updateState('coordinate', '')
  await breakServer(
    { path: '/api/Base/PostCpPoint', body: 'null' },
    { path: '/api/Baoxian/PostSaveReport', body: '{"status":-2}' },
  )
  standAt(BARN)
  await openView('pages/yzda_bxba_form')
  await dismiss('请重新登录')
  await field('报案数量：').fill('4')
  await takePhoto('死亡动物')
  await takePhoto('耳标特写')
  await button('提交').click()
  await button('是').click()
  await dismiss('请重新登录')
  await expect.element(button('登录')).toBeVisible()
  await logIn('mnt')
  expect(unsentRecords()).toEqual([])
  await logIn('met')
  expect(unsentRecords()).toHaveLength(1)
})

test('a picture carries the place where it is taken, and a report that where it was begun, also if the phone has lost it', async () => {
  await startClient()
  await logIn('met')
  standAt(BARN)
  await openView('pages/yzda_bxba_form')
  await field('报案数量：').fill('4')
  standAt({ ...BARN, longitude: '104.000001' })
  await takePhoto('死亡动物')
  standAt()
  await takePhoto('耳标特写')
  position.known = undefined
  await button('提交').click()
  await button('是').click()
  await expect.element(page.getByText('表单提交成功')).toBeVisible()
  const [report] = await arrived('/api/Baoxian/PostSaveReport')
  expect(Object.fromEntries(report?.values ?? []).report_longtitude).toBe(BARN.longitude)
  expect(report?.files.map(({ key }) => key.split('@')[4])).toEqual(['104.000001|30.000000', '104.000001|30.000000'])
})

test('a report that was sent in vain stays where it was, and the next one waits for a place of its own', async () => {
  await startClient()
  await logIn('met')
  standAt(BARN)
  await openView('pages/yzda_bxba_form')
  await field('报案数量：').fill('4')
  await takePhoto('死亡动物')
  await takePhoto('耳标特写')
  standAt({ ...BARN, longitude: '104.200000' })
  network.change(false)
  await button('提交').click()
  await button('是').click()
  await expect.element(button('另建一单')).toBeVisible()
  position.known = undefined
  await button('另建一单').click()
  await expect.element(field('当前位置：')).toHaveValue(LOCATING)
  standAt({ ...BARN, longitude: '104.500000', address: '大门' })
  await expect.element(field('当前位置：')).toHaveValue('大门')
  await button('返回').click()
  network.change(true)
  await openView('pages/yzda_bxba_form')
  await button('是').click()
  await expect.element(field('报案数量：')).toHaveValue('4')
  await button('提交').click()
  await button('是').click()
  await expect.element(page.getByText('表单提交成功')).toBeVisible()
  expect((await lastSent('/api/Baoxian/PostSaveReport')).report_longtitude).toBe(BARN.longitude)
})

test('a farm without a position gets that of its reporter, once', async () => {
  await startClient()
  await logIn('met')
  updateState('coordinate', '')
  await openView('pages/yzda_bxba_form')
  await expect.poll(() => getState().coordinate).toBe('104.068954,30.673692')
  await button('重新定位').click()
  expect(await arrived('/api/Base/PostCpPoint')).toHaveLength(1)
})

test('without an insurance server nothing is sent anywhere', async () => {
  await startClient()
  await logIn('met')
  settings.insuranceServer = ''
  const fix = vi.spyOn(position, 'fix')
  for (const address of ['pages/yzda_bxba_form', 'pages/yzda_bxba_list_sub'] as const) {
    const view = await openView(address)
    await expect.element(page.getByText('本地区暂未开通保险报案').last()).toBeVisible()
    view?.close()
  }
  expect(fix).not.toHaveBeenCalled()
  for (const path of ['Base/PostCpPoint', 'Base/GetPhotoConfig', 'Baoxian/GetListBXReport']) {
    expect(await arrived(`/api/${path}`)).toEqual([])
  }
})
