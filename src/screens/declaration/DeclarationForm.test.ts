import { beforeEach, expect, test } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { back, backInViews, dismissDialog, findView, network, openView, storage } from '#platform'
import { updateSettings, updateState } from '#requests'
import { arrived, breakServer, logIn, restartClient, startClient } from '#tests/client'
import { block, button, dismiss, pick, takePhoto } from '#tests/user'

const SENT = '/api/Kestrav/PostAddShenbaoInfo_v173'

beforeEach(async () => {
  await startClient()
  await logIn('met')
  await openView('pages/jy_shenbao_form')
})

async function fill(): Promise<void> {
  await pick('动物种类', '动物', '猪', '仔猪')
  await pick('用途', '饲养')
  await page.getByPlaceholder('数量').fill('012')
  await pick('到达地点', '青林省', '安宁市', '青河县')
  await page.getByPlaceholder('填写具体地址').fill('"东街" <1号> 🐖')
  await page.getByPlaceholder('备注').fill('第一行\n第二行')
  await takePhoto('动物现场照片')
  await block('养殖档案').getByText('电子档案').click()
}

async function changeKind(from: string, ...path: string[]): Promise<void> {
  await page.getByLabelText('动物种类').click()
  await page.getByRole('tab', { name: from, exact: true }).first().click()
  for (const choice of path) await page.getByRole('menuitemradio', { name: choice, exact: true }).click()
}

async function submit(): Promise<Record<string, string>> {
  await button('提交').click()
  await button('是').click()
  await expect.element(page.getByText('申报表单上传成功！')).toBeVisible()
  return Object.fromEntries((await arrived(SENT)).at(-1)?.values ?? [])
}

test('an unsent declaration survives a reload with its pictures, and reaches the server as it was typed', async () => {
  await fill()
  // It keeps the pictures for which it was asked, whatever is asked by now.
  await breakServer({ path: '/api/Base/GetPhotosConfig', body: '[]' })
  await restartClient()
  await openView('pages/jy_shenbao_form')
  await expect.element(page.getByText('是否继续编辑？')).toBeVisible()
  await button('是').click()
  await expect.element(page.getByPlaceholder('填写具体地址')).toHaveValue('"东街" <1号> 🐖')
  await expect.element(block('动物现场照片').getByRole('button', { name: '查看照片1' })).toBeVisible()

  // Two taps, faster than the button can be drawn as busy.
  for (const tapped of [button('提交').element(), button('提交').element()]) (tapped as HTMLElement).click()
  await button('是').click()
  await expect.element(page.getByText('申报表单上传成功！')).toBeVisible()
  await expect.element(page.getByRole('alertdialog')).not.toBeInTheDocument()

  const [request] = await arrived(SENT)
  expect(request?.files).toHaveLength(1)
  expect(request?.files[0]?.key).toMatch(/^pic@\d+@\d{14}@104\.068954\|30\.673692@101$/)
  expect(request?.values).toMatchObject([
    ['userid', 'user-met'],
    ['token', '…'],
    ['farm_guid', 'farm-01'],
    ['shenbao_guid', '0'],
    ['huozhu', '张大山'],
    ['hz_idcard', '510100197001010011'],
    ['hz_telno', '13900000001'],
    ['num', '12'],
    ['shenbao_unit', '头'],
    ['zhonglei', '动物/猪/仔猪'],
    ['yongtu', '饲养'],
    ['laiyuan', '0'],
    ['qiyun', expect.stringContaining('青山乡')],
    ['daoda', '青林省,安宁市,青河县 "东街" <1号> 🐖'],
    ['qiyun_date', expect.stringMatching(/^\d{4}-\d\d-\d\d$/)],
    ['daoda_sheng', '0'],
    ['daoda_areaid', '00000000-0000-0000-0001-000000000100'],
    ['longitude', '104.068954'],
    ['latitude', '30.673692'],
    ['del_file_ids', '0'],
    ['offline_time', expect.any(String)],
    ['upload_photo_count', '1'],
    ['deliver_toolno', '0'],
    ['truck_guid', '0'],
    ['truck_num', '0'],
    ['remark', '第一行\r\n第二行'],
    ['erbiaonos_start', '0'],
    ['erbiaonos_end', '0'],
    ['colonynums', '0'],
    ['ernos', '0'],
    ['cz_town', '0'],
    ['photo_config', '1101,1102,1103,1104'],
    ['photo_choose_res', expect.stringContaining('"res":"1"')],
    ['inspect_guid', '0'],
    ['des_guid', '0'],
    ['anm_from', '本场自繁自养'],
    ['qiyun_date', expect.any(String)],
  ])

  await openView('pages/jy_shenbao_form')
  await expect.element(page.getByPlaceholder('备注')).toHaveValue('')
  expect(page.getByPlaceholder('填写具体地址').query()).toBeNull()
  expect(page.getByText('是否继续编辑？').query()).toBeNull()
})

test('what is missing is said in the order of the page', async () => {
  const expectProblem = async (text: string): Promise<void> => {
    await button('提交').click()
    await expect.element(page.getByText(text, { exact: true })).toBeVisible()
    await button('确定').click()
  }
  await expectProblem('动物/动物种类/具体种类 不允许为空')
  await pick('动物种类', '动物', '猪', '猪')
  await expectProblem('用途 不允许为空')
  await pick('用途', '屠宰')
  await pick('到达地点', '青林省', '安宁市', '青河县')
  await expectProblem('点击选择屠宰场 不允许为空')
  await pick('用途', '饲养')
  await page.getByPlaceholder('填写具体地址').fill('东街1号')
  await page.getByPlaceholder('货主身份证号').fill('123')
  await expectProblem('请输入正确的身份证号')
  await page.getByPlaceholder('货主身份证号').fill('')
  await page.getByPlaceholder('货主联系电话').fill('139')
  await expectProblem('请输入正确的联系方式')
  await page.getByPlaceholder('货主联系电话').fill('13900000001')
  await expectProblem('请选择 养殖档案 的选项')
  await block('养殖档案').getByText('纸质档案').click()
  await expectProblem('动物现场照片 不允许为空')
  await takePhoto('动物现场照片')
  await expectProblem('养殖档案 不允许为空')
})

test.for([
  ['a refusal', { body: '{"status":-1}' }, '错误代码:200,请求失败！'],
  ['a server error', { status: 500 }, '错误代码:500,表单上传失败'],
  ['nonsense', { body: '<html>' }, '错误代码:200,请求失败！'],
  ['a lost answer', { cut: 'reply' }, '记录可能已经保存。请先核对，再重新提交，以免重复。'],
] as const)('after %s the record, its pictures and the button are still there', async ([, fault, text]) => {
  await breakServer({ path: SENT, times: 1, ...fault })
  await fill()
  await button('提交').click()
  await button('是').click()
  await dismiss(text)
  await expect.element(button('提交')).toBeEnabled()
  await expect.element(block('动物现场照片').getByRole('button', { name: '查看照片1' })).toBeVisible()
  await button('提交').click()
  await button('是').click()
  await expect.element(page.getByText('申报表单上传成功！')).toBeVisible()
})

test('a chicken farm of the list declares without owner, destination and ear tags', async () => {
  updateSettings('EB_SELECT', 1)
  updateState('iset', 1)
  findView('jy_shenbao_form')?.close()
  await openView('pages/jy_shenbao_form')
  const owner = page.getByPlaceholder('货主', { exact: true })
  await pick('动物种类', '动物', '牛', '黄牛')
  await pick('用途', '饲养')
  await pick('到达地点', '青林省', '安宁市', '青河县')
  await expect.element(page.getByPlaceholder('点击选择耳标')).toBeVisible()
  await changeKind('牛', '鸡', '肉鸡')
  await expect.element(page.getByPlaceholder('点击选择耳标')).not.toBeInTheDocument()
  await expect.element(owner).not.toBeInTheDocument()
  await expect.element(page.getByLabelText('到达地点')).not.toBeInTheDocument()
  await takePhoto('动物现场照片')
  await block('养殖档案').getByText('电子档案').click()
  expect(await submit()).toMatchObject({ huozhu: '0', hz_idcard: '0', hz_telno: '0', daoda: ' ' })
})

test('a stored declaration is changed only after it has been read, and leaves an unsent one alone', async () => {
  const unsent = JSON.stringify({ remark: '未上传' })
  storage.set('$jysbformuser-met', unsent)
  findView('jy_shenbao_form')?.close()
  const stored = {
    shenbao_guid: 'shenbao-1',
    audit_state: 5,
    zhonglei: '动物/猪/猪',
    yongtu: '饲养',
    anm_from: '外购',
    huozhu: '张大山',
    hz_telno: '13900000001',
    hz_idcard: '0',
    daoda: '青林省,安宁市,青河县 东街 1号',
    daoda_areaid: 'a1',
    des_guid: '0',
    deliver_toolno: 'WJ12-3456',
    truck_guid: 'truck',
    truck_num: '0',
    shenqing_cnt: 99,
    qiyun: '老场区3号',
    colonynum_list: [
      { product_guid: 'p1', num: 3 },
      { product_guid: 'p2', num: 4 },
    ],
    photo_config: [
      { id: 1, flag_id: 7, photo_name: '照片', is_must: 1, choose_item: '是/否', choose_val: 0 },
      { id: 2, flag_id: 8, photo_name: '临栏检疫照片', is_must: 1, photo_type: 'cdjianyi' },
    ],
    photo_list: ['first', 'second'].map(file_guid => ({ file_guid, file_id: 7, file_path: '/drawn/one.svg' })),
  }
  const path = '/api/Kestrav/GetShenbaoInfoDetail'
  await breakServer(
    { path, times: 1, status: 500 },
    { path, body: JSON.stringify(stored) },
    { path: '/api/Counterpart/GetCpSbinfo', status: 500 },
  )
  await openView('pages/jy_shenbao_form', { extras: { shenbao_id: 'shenbao-1' } })
  for (const _failure of ['the farm', 'the declaration']) await button('确定').click()
  expect(button('提交').query()).toBeNull()
  await button('重新加载').click()
  await expect.element(page.getByPlaceholder('填写具体地址')).toHaveValue('东街 1号')
  network.change(false)
  await page.getByLabelText('启运时间').click()
  network.change(true)
  await button('确认').click()
  await button('删除照片1').click()
  await button('是').click()
  back()
  await button('继续修改').click()
  expect(await submit()).toMatchObject({
    shenbao_guid: 'shenbao-1',
    num: '7',
    colonynums: JSON.stringify(stored.colonynum_list),
    deliver_toolno: 'WJ12-3456',
    anm_from: '外购',
    daoda: stored.daoda,
    del_file_ids: 'first',
    upload_photo_count: '0',
    qiyun: '老场区3号',
    photo_config: '1',
    photo_choose_res: expect.stringContaining('"res":"0"'),
  })
  expect(storage.get('$jysbformuser-met')).toBe(unsent)
})

test('only what the user did is a draft, and only a clear no gives it up', async () => {
  const reopen = async (): Promise<void> => {
    findView('jy_shenbao_form')?.close()
    await openView('pages/jy_shenbao_form')
  }
  await expect.element(page.getByRole('radio', { name: '本场自繁自养' })).toBeChecked()
  await reopen()
  await page.getByPlaceholder('备注').fill('第一行')
  await reopen()
  await expect.element(page.getByText('是否继续编辑？')).toBeVisible()
  dismissDialog()
  await expect.element(page.getByPlaceholder('备注')).toHaveValue('第一行')
  await reopen()
  await button('否').click()
  await expect.element(page.getByPlaceholder('备注')).toHaveValue('')
  await reopen()
  await expect.element(page.getByPlaceholder('备注')).toHaveValue('')
  expect(page.getByText('是否继续编辑？').query()).toBeNull()
})

test('options that did not come are asked for again with a tap', async () => {
  findView('jy_shenbao_form')?.close()
  storage.set('$Kestrav_optionsOf', '')
  await breakServer({ path: '/api/Kestrav/GetOption', times: 1, status: 500 })
  await openView('pages/jy_shenbao_form')
  await button('确定').click()
  await button('加载失败，点击重新加载').click()
  await expect.element(page.getByRole('radio', { name: '本场自繁自养' })).toBeChecked()
})

test('a picture that cannot be read is told, one that is tapped shows in full size, and one is removed', async () => {
  await pick('动物种类', '动物', '猪', '仔猪')
  await block('动物现场照片').getByRole('button', { name: '添加照片' }).click()
  await userEvent.upload(page.getByTestId('picture'), new File(['text'], 'photo.jpg', { type: 'image/jpeg' }))
  await expect.element(page.getByText('压缩照片失败！')).toBeVisible()
  await block('动物现场照片').getByRole('button', { name: '添加照片' }).click()
  await userEvent.upload(page.getByTestId('picture'), new File(['text'], 'IMG_1.HEIC'))
  await expect.element(page.getByText('HEIC格式')).toBeVisible()
  await takePhoto('动物现场照片')
  await takePhoto('动物现场照片')
  await button('查看照片2').click()
  await expect.element(page.getByText('2 / 2')).toBeVisible()
  backInViews()
  await expect.element(page.getByText('2 / 2')).not.toBeInTheDocument()
  await button('删除照片1').click()
  await expect.element(button('删除照片2')).not.toBeInTheDocument()
  await expect.element(button('删除照片1')).toBeVisible()
})

test('a missing network is told once, and the farm is asked as soon as there is one', async () => {
  findView('jy_shenbao_form')?.close()
  network.change(false)
  await openView('pages/jy_shenbao_form')
  await expect.element(page.getByRole('alertdialog')).toBeVisible()
  await button('确定').click()
  await expect.element(page.getByRole('alertdialog')).not.toBeInTheDocument()
  expect(page.getByText('860头').query()).toBeNull()
  network.change(true)
  await expect.element(page.getByText('860头')).toBeVisible()
})

test('each farm of a keeper has its own unsent declaration', async () => {
  const note = page.getByPlaceholder('备注')
  const openAt = async (cp_guid: string) => {
    findView('jy_shenbao_form')?.close()
    updateState('cp_guid', cp_guid)
    await openView('pages/jy_shenbao_form')
  }
  await note.fill('一号场')
  await openAt('farm-02')
  await expect.element(note).toHaveValue('')
  expect(page.getByText('是否继续编辑？').query()).toBeNull()
  await note.fill('二号场')
  for (const [farm, theirs] of [
    ['farm-01', '一号场'],
    ['farm-02', '二号场'],
  ] as const) {
    await openAt(farm)
    await button('是').click()
    await expect.element(note).toHaveValue(theirs)
  }
})

test('piglets for sale need no ear tags, unless the kind is chosen again', async () => {
  updateSettings('EB_SELECT', 0)
  const tags = page.getByPlaceholder('耳标号')
  await pick('动物种类', '动物', '猪', '仔猪')
  await expect.element(tags).toBeVisible()
  await pick('用途', '仔猪出售')
  await expect.element(tags).not.toBeInTheDocument()
  await changeKind('猪', '牛', '黄牛')
  await expect.element(tags).toBeVisible()
})

test('another kind has its own pictures, answers and address, also when its blocks fail; all else stays', async () => {
  await fill()
  await breakServer({ path: '/api/Base/GetPhotosConfig', times: 1, status: 500 })
  await changeKind('猪', '牛', '黄牛')
  await expect.element(button('查看照片1')).not.toBeInTheDocument()
  await expect.element(block('动物现场照片')).toBeVisible()
  await button('重新加载').click()
  await expect.element(page.getByRole('radio', { name: '电子档案' })).not.toBeChecked()
  await expect.element(page.getByPlaceholder('填写具体地址')).toHaveValue('')
  await expect.element(page.getByPlaceholder('数量')).toHaveValue('12')
})

test('another kind of stored animals needs pictures of its own, and deletes none of the stored ones', async () => {
  findView('jy_shenbao_form')?.close()
  const herd = { id: 1, flag_id: 101, photo_name: '动物现场照片', is_must: 1, present_only: 1 }
  const archive = { id: 2, flag_id: 102, photo_name: '养殖档案', choose_item: '电子档案/纸质档案', choose_val: 1 }
  const report = { id: 3, flag_id: 103, photo_name: '非洲猪瘟检测报告' }
  const stored = {
    shenbao_guid: 'shenbao-1',
    audit_state: 5,
    zhonglei: '动物/猪/猪',
    yongtu: '饲养',
    anm_from: '外购',
    shenqing_cnt: 9,
    colonynum_list: [{ product_guid: 'p1', num: 9 }],
    huozhu: '张大山',
    hz_telno: '13900000001',
    daoda: '青林省,安宁市,青河县 东街1号',
    daoda_areaid: 'a1',
    photo_config: [herd, archive, report],
    photo_list: [101, 103].map(file_id => ({ file_guid: `of-${file_id}`, file_id, file_path: '/drawn/one.svg' })),
  }
  await breakServer({ path: '/api/Kestrav/GetShenbaoInfoDetail', body: JSON.stringify(stored) })
  await openView('pages/jy_shenbao_form', { extras: { shenbao_id: 'shenbao-1' } })
  await expect.element(block('动物现场照片').getByRole('button', { name: '查看照片1' })).toBeVisible()
  await changeKind('猪', '牛', '黄牛')
  await expect.element(block('非洲猪瘟检测报告')).not.toBeInTheDocument()
  await expect.element(button('查看照片1')).not.toBeInTheDocument()
  await takePhoto('动物现场照片')
  await block('养殖档案').getByText('电子档案').click()
  await page.getByPlaceholder('填写具体地址').fill('东街1号')
  await page.getByLabelText('启运时间').click()
  await button('确认').click()
  expect(await submit()).toMatchObject({
    zhonglei: '动物/牛/黄牛',
    num: '9',
    colonynums: '0',
    del_file_ids: '0',
    upload_photo_count: '1',
    photo_choose_res: expect.stringContaining('"res":"1"'),
  })
})

test('a reply without blocks of pictures ends no login', async () => {
  await breakServer({ path: '/api/Base/GetPhotosConfig', times: 1, body: 'null' })
  await pick('动物种类', '动物', '猪', '仔猪')
  await button('重新加载').click()
  await expect.element(block('动物现场照片')).toBeVisible()
})

test('a farmer declares without sources to choose from, and without a counterpart in the session', async () => {
  findView('jy_shenbao_form')?.close()
  storage.set('$Kestrav_optionsOf', '')
  updateState('cp_guid', undefined)
  await breakServer({ path: '/api/Kestrav/GetOption', body: '[]' })
  await openView('pages/jy_shenbao_form')
  await fill()
  expect(await submit()).toMatchObject({ anm_from: '0', yongtu: '饲养' })
})
