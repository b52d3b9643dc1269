import { beforeEach, expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { findView, openView, storage } from '#platform'
import { app, ask, getState } from '#requests'
import { arrived, breakServer, logIn, restartClient, startClient } from '#tests/client'
import { complete, readyFor, send } from '#tests/forms/driver'
import {
  answer,
  enterLabTest,
  fillFarmBlocks,
  lookAtFarmRecords,
  photographAnimals,
} from '#tests/steps/quarantineInspection'
import { block, button, dialog, dismiss, sign, takePhoto } from '#tests/user'

const UPLOAD = '/api/Shenbao/PostInspectShenbaoInfo'

/** Pigs that await their inspection, without a vehicle and ear tags so far. */
const PIGS = 'shenbao-25'

beforeEach(async () => {
  await startClient()
  await logIn('mnt')
})

const open = () => openView('pages/jy_shenbao_form_detail', { extras: { shenbao_guid: PIGS, data_title: 'to_jianyi' } })

const sent = async () => Object.fromEntries((await arrived(UPLOAD)).at(-1)?.values ?? [])

/** Lets the declaration have everything that the inspector would have to complete. */
const declareInFull = (changes: Partial<app.Declaration> = {}, times = 1) =>
  breakServer({
    path: '/api/Shenbao/GetShenbaoInfoDetail',
    times,
    body: JSON.stringify({
      shenbao_guid: PIGS,
      audit_state: 0,
      cp_guid: 'farm-01',
      cp_name: '王家湾生猪养殖场',
      cp_town: '城关镇',
      zhonglei: '动物/猪/猪',
      zhonglei_id: '15',
      shenqing_cnt: 22,
      deliver_toolno: '川A12345',
      erbiaonos: '1',
      ...changes,
    }),
  })

test('the result follows the answers, also over a reload and whatever the draft says of it', async () => {
  await open()
  await expect.element(answer('体温是否正常', '是')).toBeChecked()
  await expect.element(button('检疫不通过')).toBeVisible()
  await enterLabTest('合格')
  await expect.element(button('检疫通过')).toBeVisible()
  await page.getByPlaceholder('运载工具牌号').fill('川A12345')
  await photographAnimals()
  await fillFarmBlocks()
  await sign()
  await answer('体温是否正常', '否').click()
  await expect.element(button('检疫不通过')).toBeVisible()
  await expect.element(block('临栏检疫照片')).not.toBeInTheDocument()

  await restartClient()
  const key = `$lljyform/${getState().userid}/${PIGS}`
  storage.set(key, JSON.stringify({ ...JSON.parse(storage.get(key) ?? ''), result: '1' }))
  await open()
  await button('是').click()
  await expect.element(answer('体温是否正常', '否')).toBeChecked()
  await expect.element(button('检疫不通过')).toBeVisible()
  await expect.element(page.getByPlaceholder('运载工具牌号')).toHaveValue('川A12345')
  await expect.element(page.getByAltText('协检员签字：已签')).toBeVisible()
  await answer('体温是否正常', '是').click()
  await expect.element(button('检疫通过')).toBeVisible()
  for (const name of ['群体照片', '个体照片', '临栏检疫照片']) {
    await expect.element(block(name).getByRole('button', { name: '查看照片1' })).toBeVisible()
  }
  expect(await arrived('/api/Shenbao/GetSbCheckItemList')).toHaveLength(3)
})

test('the draft for animals whose owner is open says so', async () => {
  await declareInFull({ huozhu: null }, 2)
  await open()
  await answer('体温是否正常', '否').click()
  await restartClient()
  await open()
  await expect.element(dialog).toHaveTextContent('货主：待定 动物/猪/猪')
})

test.for([{ status: 500 }, { body: '""' }])(
  'without its questions (%j) an inspection neither passes nor fails, and they can be asked for again',
  async fault => {
    await breakServer({ path: '/api/Shenbao/GetSbCheckItemList', times: 1, ...fault })
    await open()
    await button('确定').click()
    await button('检疫不通过').click()
    await dismiss('检查项目还未加载，请重新加载')
    await button('重新加载').click()
    await enterLabTest('合格')
    await expect.element(button('检疫通过')).toBeVisible()
    expect(await arrived('/api/Shenbao/GetSbCheckItemList')).toHaveLength(4)
  },
)

test.for([{ status: 500 }, { body: 'null' }])(
  'animals do not pass without a new look for the blocks of pictures that have not come (%j)',
  async fault => {
    await breakServer({ path: '/api/Base/GetPhotosConfig', times: 1, ...fault })
    await open()
    await enterLabTest('合格')
    await button('检疫通过').click()
    await expect.element(block('临栏检疫照片')).toBeVisible()
  },
)

test('animals can pass also where the blocks of pictures never come', async () => {
  await breakServer({ path: '/api/Base/GetPhotosConfig', status: 500 })
  await declareInFull()
  await open()
  await enterLabTest('合格')
  await photographAnimals()
  await lookAtFarmRecords()
  await sign()
  await button('检疫通过').click()
  await dismiss('表单数据未能全部加载，请稍后重试！')
  await button('检疫通过').click()
  await expect.element(dialog).toHaveTextContent('是否仍然提交？')
  await button('是').click()
  await expect.element(dialog).toHaveTextContent('确认表单信息是否无误')
  await button('是').click()
  await dismiss('检疫申报提交成功！')
  expect(await sent()).toMatchObject({ result: '1', photo_config: '' })
})

test('an undecided vehicle is not passed over when the ways of transport have not come', async () => {
  await breakServer({ path: '/api/Kestrav/GetOption', times: 2, status: 500 })
  await open()
  await button('确定').click()
  await enterLabTest('合格')
  await breakServer({ path: '/api/Kestrav/GetOption', times: 1, status: 500 })
  await button('检疫通过').click()
  await dismiss('表单数据未能全部加载')
  await button('加载失败，点击重新加载').click()
  await expect.element(page.getByPlaceholder('运载工具牌号')).toBeVisible()
})

test('a number that no animal passes does not hold up the failure that follows', async () => {
  await declareInFull()
  await open()
  await enterLabTest('合格')
  await page.getByPlaceholder('检疫合格数量').fill('0')
  await answer('体温是否正常', '否').click()
  await photographAnimals()
  await lookAtFarmRecords()
  await button('检疫不通过').click()
  await dismiss('法定检疫对象数量和其他数量不能同时为空')
})

test('the number that a declaration has left open is the number that passes', async () => {
  await declareInFull({ shenqing_cnt: 0 })
  await open()
  await enterLabTest('合格')
  await page.getByPlaceholder('检疫合格数量').fill('3')
  await page.getByPlaceholder('填写申报数量').fill('8')
  await expect.element(page.getByPlaceholder('检疫合格数量')).toHaveValue('8')
})

test('other animals are inspected anew, whoever they were declared for; the former find their inspection again', async () => {
  const reopen = async (changes?: Partial<app.Declaration>) => {
    findView('jy_shenbao_form_detail')?.close()
    await declareInFull(changes)
    await open()
  }
  const herdPhoto = block('群体照片').getByRole('button', { name: '查看照片1' })
  await reopen()
  await takePhoto('群体照片')
  for (const other of [{ cp_guid: 'farm-04' }, { zhonglei: '动物/牛/黄牛', zhonglei_id: '2' }]) {
    await reopen(other)
    await expect.element(answer('体温是否正常', '是')).toBeVisible()
    expect(herdPhoto.query()).toBeNull()
  }
  await reopen({ zhonglei: '动物/猪/仔猪', zhonglei_id: '16' })
  await button('是').click()
  await expect.element(herdPhoto).toBeVisible()
})

test('a number that was lowered meanwhile does not hold up a resumed failure', async () => {
  await declareInFull()
  await open()
  await enterLabTest('合格')
  await page.getByPlaceholder('检疫合格数量').fill('20')
  await answer('体温是否正常', '否').click()
  await photographAnimals()
  findView('jy_shenbao_form_detail')?.close()
  await declareInFull({ shenqing_cnt: 10 })
  await open()
  await button('是').click()
  await expect.element(answer('体温是否正常', '否')).toBeChecked()
  await lookAtFarmRecords()
  await button('检疫不通过').click()
  await dismiss('法定检疫对象数量和其他数量不能同时为空')
})

test('a pass outlasts a failed and a refused upload, and arrives once with all that was entered', async () => {
  await declareInFull({}, 9)
  await open()
  await enterLabTest('合格')
  await page.getByPlaceholder('检疫合格数量').fill('')
  await button('检疫通过').click()
  await dismiss('检疫合格数量 不允许为空')
  await page.getByPlaceholder('检疫合格数量').fill('20')
  await photographAnimals()
  await lookAtFarmRecords()
  await fillFarmBlocks()
  await block('瘦肉精检测').getByRole('radio', { name: '阳性' }).nth(1).click()
  await sign()
  for (const [fault, text] of [
    [{ status: 504 }, '记录可能已经保存'],
    [{ status: 500, body: '' }, '请求失败！'],
    [{ body: '{"status":-1,"result":"车辆未备案","msg":"失败"}' }, '车辆未备案'],
  ] as const) {
    await breakServer({ path: UPLOAD, times: 1, ...fault })
    await button('检疫通过').click()
    await button('是').click()
    await dismiss(text)
  }
  await button('检疫通过').click()
  await button('是').click()
  await dismiss('检疫申报提交成功！')
  expect(findView('jy_shenbao_form_detail')).toBeUndefined()

  expect(await arrived(UPLOAD)).toHaveLength(4)
  const values = await sent()
  expect(values).toMatchObject({
    result: '1',
    pass_num: '20',
    is_present: '1',
    cz_town: '城关镇',
    deliver_type: '公路',
    upload_photo_count: '3',
    material_checkids: '1,2,3,4,5,6',
    photo_config: '1111,1112,1113,42',
    yskltl: '0',
    lkdba: '1',
    lab_check: '1',
    lab_checks: '[{"check_illname":"非洲猪瘟","check_way":"荧光PCR","check_res":1,"remark":""}]',
  })
  const listed = (name: string, field: string) =>
    JSON.parse(values[name] ?? '').map((one: Record<string, unknown>) => one[field])
  expect(listed('inspect_checks', 'check_id')).toEqual([14, 15, 11, 12, 13])
  expect(listed('check_items', 'value')).toEqual([1, 1, 0, 1, 1, 0])
  expect(listed('photo_choose_res', 'res')).toEqual(['', '1', '', ''])
  const kept = (): string | null => storage.get(`$lljyform/${getState().userid}/${PIGS}`)
  await expect.poll(kept).toMatch(/"pass_num":"20".*"image":""/)
  expect(kept()).not.toMatch('mayBeStored')
})

test('an inspection that was withdrawn comes back', async () => {
  const form = await readyFor('pages/jy_shenbao_form_detail inspects')
  await form.open()
  await complete(form)
  await page.getByPlaceholder('此处填写检测报告编号（选填）').fill('BG-2026-17')
  await send(form)
  const stored = await ask(app.GetShenbaoInfoDetail2, [PIGS])
  expect(stored?.lab_check_list).toMatchObject([{ check_name: '非洲猪瘟', remark: 'BG-2026-17' }])
  await openView('pages/jy_shenbao_form_detail', { extras: { shenbao_guid: PIGS, data_title: 'to_chuzheng' } })
  await button('撤回').click()
  await button('是').click()
  await expect.element(page.getByText('撤回成功！')).toBeVisible()
  await form.open()
  await expect.element(block('群体照片').getByRole('button', { name: '查看照片1' })).toBeVisible()
})
