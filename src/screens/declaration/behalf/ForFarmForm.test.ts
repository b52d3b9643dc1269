import { beforeEach, expect, test } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { findView, openView, storage } from '#platform'
import { getState, updateState } from '#requests'
import { arrived, breakServer, logIn, photograph, restartClient, startClient } from '#tests/client'
import { block, button, input, pick, takePhoto } from '#tests/user'

const SENT = '/api/Shenbao/PostAddShenbaoInfo_v173'
const DETAIL = '/api/Shenbao/GetShenbaoInfoDetail'
const draftKey = () => `$dsbjysbform${getState().userid}`

beforeEach(async () => {
  await startClient()
  await logIn('mnt')
})

const open = (extras = {}) => openView('pages/jy_shenbao_form2', { extras })

async function chooseFarm(name: string): Promise<void> {
  await input('选择养殖户').click()
  await page.getByRole('radio', { name }).click()
  await button('确定').click()
  await expect.element(input('选择养殖户')).toHaveValue(name)
}

async function fill(): Promise<void> {
  await pick('动物种类', '动物', '猪', '仔猪')
  await chooseFarm('王家湾生猪养殖场')
  await fillRest()
}

async function fillRest(): Promise<void> {
  await pick('用途', '饲养')
  await pick('到达地点', '青林省', '安宁市', '青河县')
  await input('填写具体地址').fill('东街1号')
  await takePhoto('动物现场照片')
  await block('养殖档案').getByText('电子档案').click()
}

async function changeKind(from: string, ...path: string[]): Promise<void> {
  await page.getByLabelText('动物种类').click()
  await page.getByRole('tab', { name: from, exact: true }).click()
  for (const choice of path) await page.getByRole('menuitemradio', { name: choice, exact: true }).click()
}

async function addEarTag(tail: string): Promise<void> {
  await button('耳标编辑器').click()
  await input('5位数字').fill('00001')
  await input('3位数字').fill(tail)
  await button('确定').click()
}

const hasEarTag = (tail: string) =>
  expect.poll(() => (page.getByLabelText('耳标号').element() as HTMLTextAreaElement).value).toContain(`00001${tail}`)

async function expectProblem(text: string): Promise<void> {
  await button('提交').click()
  await expect.element(page.getByRole('alertdialog').getByText(text, { exact: true })).toBeVisible()
  await button('确定').click()
}

async function submit(): Promise<Record<string, string>> {
  await button('提交').click()
  await button('是').click()
  await expect.element(page.getByText('申报表单上传成功！')).toBeVisible()
  return Object.fromEntries((await arrived(SENT)).at(-1)?.values ?? [])
}

test('a declaration for a small holder survives a reload with its letter, and arrives part by part', async () => {
  await open()
  await fill()
  await input('数量').fill('012')
  await page.getByText('散户', { exact: true }).click()
  await block('散户授权委托书').getByRole('button', { name: '添加照片' }).click()
  await button('拍照').click()
  await userEvent.upload(page.getByTestId('picture'), await photograph())
  await expect.element(block('散户授权委托书').getByRole('button', { name: '查看照片1' })).toBeVisible()
  await restartClient()
  await open()
  await button('是').click()
  await expect.element(block('散户授权委托书').getByRole('button', { name: '查看照片1' })).toBeVisible()
  await submit()

  const [request] = await arrived(SENT)
  expect(request?.files.map(({ key }) => key)).toEqual([
    expect.stringMatching(/^pic@\d+@\d{14}@[\d.]*\|[\d.]*@91$/),
    expect.stringMatching(/^pic@\d+@\d{14}@[\d.]*\|[\d.]*@101$/),
  ])
  expect(request?.values).toEqual([
    ['userid', 'user-mnt'],
    ['token', '…'],
    ['shenbao_guid', '0'],
    ['cp_guid', 'farm-01'],
    ['record_id', '0'],
    ['num', '12'],
    ['huozhu', '王家湾生猪养殖场'],
    ['hz_idcard', '510100197001010011'],
    ['hz_telno', '13900000001'],
    ['shenbao_unit', '头'],
    ['zhonglei', '动物/猪/仔猪'],
    ['yongtu', '饲养'],
    ['laiyuan', '0'],
    ['qiyun', expect.stringContaining('青山乡')],
    ['daoda', '青林省,安宁市,青河县 东街1号'],
    ['daoda_areaid', '00000000-0000-0000-0001-000000000100'],
    ['qiyun_date', expect.stringMatching(/^\d{4}-\d\d-\d\d$/)],
    ['longitude', '104.068954'],
    ['latitude', '30.673692'],
    ['del_file_ids', '0'],
    ['offline_time', expect.any(String)],
    ['upload_photo_count', '2'],
    ['truck_guid', '0'],
    ['truck_num', '0'],
    ['deliver_toolno', '0'],
    ['remark', '0'],
    ['erbiaonos_start', '0'],
    ['erbiaonos_end', '0'],
    ['cz_town', '0'],
    ['photo_config', '1101,1102,1103,1104'],
    ['photo_choose_res', expect.not.stringContaining('"flag_id":91')],
    ['inspect_guid', '0'],
    ['des_guid', '0'],
    ['anm_from', '本场自繁自养'],
    ['qiyun_date', expect.any(String)],
  ])
  expect(storage.get(draftKey())).toBe('')
})

test('farms are offered for a kind of animal, and uses for a farm', async () => {
  await open()
  await input('选择养殖户').click()
  await expect.element(page.getByText('请先选择动物种类')).toBeVisible()
  await button('确定').click()
  await input('用途').click()
  await expect.element(page.getByText('请先选择养殖户')).toBeVisible()
})

test('what is missing is said in the order of the page, and a zero is nothing', async () => {
  await open()
  await pick('动物种类', '动物', '猪', '仔猪')
  await expectProblem('选择养殖户 不允许为空')
  await chooseFarm('王家湾生猪养殖场')
  await pick('用途', '饲养')
  await input('货主联系电话').fill('0')
  await expectProblem('货主联系电话 不允许为空')
  await input('货主联系电话').fill('13900000001')
  await pick('到达地点', '青林省', '安宁市', '青河县')
  await input('填写具体地址').fill('东街1号')
  await input('货主').fill('一'.repeat(26))
  await button('提交').click()
  await expect.element(page.getByText('货主最多不能超过25个字，请重新输入')).toBeVisible()
  await input('货主').fill('一'.repeat(25))
  await expectProblem('请选择 养殖档案 的选项')
  await block('养殖档案').getByText('电子档案').click()
  await page.getByText('散户', { exact: true }).click()
  await expectProblem('散户授权委托书 不允许为空')
  await page.getByText('规模场', { exact: true }).click()
  await expectProblem('动物现场照片 不允许为空')
})

test('a farm that is chosen again brings what it tells, whatever stood there', async () => {
  await open()
  await pick('动物种类', '动物', '猪', '仔猪')
  await chooseFarm('王家湾生猪养殖场')
  await input('选择采样单').click()
  await page.getByText(/^CY/).first().click()
  await input('货主').fill('别人')
  await chooseFarm('王家湾生猪养殖场')
  await expect.element(input('货主')).toHaveValue('王家湾生猪养殖场')
  await expect.element(input('选择采样单')).not.toHaveValue('')
})

test('another farm brings its owner and questions, and keeps pictures and ear tags; other animals have another farm', async () => {
  await open()
  await fill()
  await addEarTag('009')
  await input('货主身份证号').fill('510100198001011234')
  await chooseFarm('白水种猪场')
  await hasEarTag('009')
  await expect.element(input('货主')).toHaveValue('白水种猪场')
  await expect.element(input('货主身份证号')).not.toHaveValue('510100198001011234')
  await expect.element(input('货主联系电话')).toHaveValue('13900000004')
  await expect.element(block('动物现场照片').getByRole('button', { name: '查看照片1' })).toBeVisible()
  await expect.element(block('养殖档案').getByRole('radio', { name: '电子档案' })).not.toBeChecked()

  await changeKind('猪', '鸡', '蛋鸡')
  for (const name of ['选择养殖户', '货主', '货主身份证号', '货主联系电话']) {
    await expect.element(input(name)).toHaveValue('')
  }
  await expect.element(block('非洲猪瘟检测报告')).not.toBeInTheDocument()
  await chooseFarm('东街散养户郑东')
  await expect.element(input('货主')).not.toBeInTheDocument()
  await expectProblem('请选择 养殖档案 的选项')
  await block('养殖档案').getByText('电子档案').click()
  await expectProblem('动物现场照片 不允许为空')
  await takePhoto('动物现场照片')
  const sent = await submit()
  expect(sent).toMatchObject({ cp_guid: 'farm-09', huozhu: '东街散养户郑东', upload_photo_count: '1' })
  expect(sent).toMatchObject({ daoda: '青林省,安宁市,青河县 ', erbiaonos_start: '0' })
})

test('a draft goes on with the blocks of its own farm, and asks for those that never came', async () => {
  await open()
  await pick('动物种类', '动物', '猪', '仔猪')
  await expect.element(block('动物现场照片')).toBeVisible()
  await breakServer({ path: '/api/Base/GetPhotosConfig', times: 1, status: 500 })
  await chooseFarm('王家湾生猪养殖场')
  await expect.element(button('重新加载')).toBeVisible()
  await fillRest()
  for (const isThere of [false, true]) {
    if (isThere) await breakServer({ path: '/api/Base/GetPhotosConfig', body: '[]' })
    await restartClient()
    await open()
    await button('是').click()
    await expect.element(block('非洲猪瘟检测报告')).toBeVisible()
    await expect.element(block('动物现场照片').getByRole('button', { name: '查看照片1' })).toBeVisible()
    await input('备注').fill('上午装车')
    await expect.poll(() => storage.get(draftKey())).toContain('上午装车')
  }
})

test('letters of a small holding stay when it turns out to be a farm', async () => {
  await breakServer({
    path: DETAIL,
    body: JSON.stringify({
      audit_state: 5,
      zhonglei: '动物/猪/猪',
      shenqing_cnt: 8,
      cp_guid: 'farm-01',
      cp_name: '王家湾生猪养殖场',
      yongtu: '饲养',
      huozhu: '张大山',
      hz_telno: '13900000001',
      daoda: '青林省,安宁市,青河县 东街1号',
      auth_letter: [{ file_guid: 'letter', file_path: '/drawn/letter.svg' }],
    }),
  })
  await open({ shenbao_guid: 'shenbao-1' })
  await input('启运时间').click()
  await button('确认').click()
  await block('散户授权委托书').getByRole('button', { name: '添加照片' }).click()
  await button('拍照').click()
  await userEvent.upload(page.getByTestId('picture'), await photograph())
  await expect.element(block('散户授权委托书').getByRole('button', { name: '查看照片2' })).toBeVisible()
  await page.getByText('规模场', { exact: true }).click()
  expect(await submit()).toMatchObject({ del_file_ids: '0', upload_photo_count: '1' })
})

test('a change is no new declaration: the unsent one stays, and pictures go with the farm that was asked for them', async () => {
  const unsent = JSON.stringify({ remark: '未上传' })
  storage.set(draftKey(), unsent)
  await breakServer({
    path: DETAIL,
    body: JSON.stringify({
      audit_state: 5,
      zhonglei: '动物/猪/猪',
      shenqing_cnt: 8,
      deliver_toolno: '0',
      colonynum_list: [{ product_guid: 'p1', num: 3 }],
      cp_guid: 'farm-01',
      cp_name: '王家湾生猪养殖场',
      anm_sec_id: '1',
      yongtu: '饲养',
      huozhu: '张大山',
      hz_telno: '13900000001',
      daoda: '青林省,安宁市,青河县 东街 1号',
      daoda_areaid: 'a1',
      des_guid: '0',
      erbiaonos: Array(4).fill('151012300001001').join(';'),
      photo_config: [{ id: 1, flag_id: 7, photo_name: '旧照片', choose_item: '' }],
      photo_list: [{ file_guid: 'old', file_id: 7, file_path: '/drawn/old.svg' }],
      auth_letter: [{ file_guid: 'letter', file_path: '/drawn/letter.svg' }],
    }),
  })
  await open({ shenbao_guid: 'shenbao-1' })
  await expect.element(input('填写具体地址')).toHaveValue('东街 1号')
  expect(button('耳标编辑器').element().getBoundingClientRect().right).toBeLessThan(innerWidth)
  await expect.element(block('散户授权委托书').getByRole('button', { name: '查看照片1' })).toBeVisible()
  expect(page.getByText('是否继续编辑？').query()).toBeNull()
  await expectProblem('启运时间 不允许为空')
  await input('启运时间').click()
  await button('确认').click()

  await chooseFarm('白水种猪场')
  await expect.element(block('旧照片')).not.toBeInTheDocument()
  await takePhoto('动物现场照片')
  await block('养殖档案').getByText('电子档案').click()
  const sent = { shenbao_guid: 'shenbao-1', cp_guid: 'farm-04', num: '8', del_file_ids: 'old' }
  const erbiaonos_start = expect.stringContaining('151012300001001')
  expect(await submit()).toMatchObject({ ...sent, erbiaonos_start })
  expect(storage.get(draftKey())).toBe(unsent)
})

test('what was left open when it was stored stays open; before it has been read there is nothing to send', async () => {
  await breakServer({ path: DETAIL, times: 1, status: 500 })
  const record = { shenbao_guid: 'one', audit_state: 5, zhonglei: '动物/猪/猪', cp_name: '青山牛场', shenqing_cnt: 0 }
  await breakServer({ path: DETAIL, body: JSON.stringify({ ...record, deliver_toolno: 0 }) })
  await open({ shenbao_guid: 'one' })
  await button('确定').click()
  await expect.element(button('提交')).not.toBeInTheDocument()
  await button('重新加载').click()
  await expect.element(input('选择养殖户')).toHaveValue('青山牛场')
  await expect.element(input('数量')).not.toBeInTheDocument()
  await expect.element(input('耳标号')).not.toBeInTheDocument()
})

test('ear tags that were stored without a number are seen, and the number can be added', async () => {
  const record = { shenbao_guid: 'one', audit_state: 5, zhonglei: '动物/猪/猪', erbiaonos: '151012300001001' }
  await breakServer({ path: DETAIL, body: JSON.stringify({ ...record, shenqing_cnt: 0, deliver_toolno: 0 }) })
  await open({ shenbao_guid: 'one' })
  await expect.element(input('耳标号')).toHaveValue('151012300001001')
  await expect.element(input('数量')).toBeVisible()
})

test('a farm that declared by phone stays, with its ear tags, whatever it declares, and leaves another unsent declaration alone', async () => {
  storage.set(draftKey(), JSON.stringify({ remark: '未上传' }))
  await breakServer({ path: '/api/Base/GetPhotosConfig', times: 1, status: 500 })
  const call = { cp_name: '青山牛场', cp_guid: 'farm-02', shenbao_num: 6, record_id: 'call-9' }
  await open({ source: '电话申报', info: JSON.stringify(call) })
  await expect.element(input('数量')).toHaveValue('6')
  await pick('动物种类', '动物', '牛', '黄牛')
  await expect.element(input('选择养殖户')).toHaveValue('青山牛场')
  await button('重新加载').click()
  await expect.element(block('动物现场照片')).toBeVisible()
  await addEarTag('009')
  await changeKind('牛', '羊', '山羊')
  await expect.element(input('选择养殖户')).toHaveValue('青山牛场')
  await hasEarTag('009')
  await input('选择养殖户').click()
  expect(findView('chose_cp_main')).toBeUndefined()
  await expectProblem('用途 不允许为空')
  expect(storage.get(draftKey())).toContain('未上传')
  await expect.poll(() => storage.get(`${draftKey()}/call-9`)).toContain('"record_id":"call-9"')
})

test('a broker is the owner until a kind is chosen; a refusal keeps everything', async () => {
  updateState('rolecode', 'JJR')
  await breakServer({ path: SENT, times: 1, body: '{"status":-1,"msg":"该养殖场已停用"}' })
  await open()
  await expect.element(input('货主')).toHaveValue(getState().username ?? '')
  await fill()
  await button('提交').click()
  await button('是').click()
  await expect.element(page.getByText('该养殖场已停用', { exact: true })).toBeVisible()
  await button('确定').click()
  await submit()
})
