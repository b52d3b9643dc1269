import { beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { unsentRecords } from '#blocks/page'
import { back, callIn, files, findView, network, openView, storage } from '#platform'
import { app_qov, updateState } from '#requests'
import { answerNow, arrived, breakServer, logIn, restartClient, setSwitches, startClient } from '#tests/client'
import {
  certificateNumber,
  certificatePhotos,
  judge,
  photographCertificate,
  plate,
  readCertificate,
} from '#tests/steps/roadCheck'
import { block, button, dismiss, listed, pick, pushLeft, sees, sign, submitRecord, typeCode } from '#tests/user'
import type { Opened } from './CheckSheet'
import { checksPutAside } from './putAside'

const SAVE = '/api/QOV/PostSaveFZZWGLFY'
const UNSENT = '$qov_FZZWTempGLJCFormData_user-qov'
const EAST = { gljcz_guid: 'checkpoint-01', gljcz_name: '青河东检查站', data_title: 'glfy' }
const SOUTH = { gljcz_guid: 'checkpoint-02', gljcz_name: '县城南检查站', data_title: 'glfy' }

const sent = async () => (await arrived(SAVE)).map(({ values }) => Object.fromEntries(values))

const waiting = (from_id: number) => ({
  from_id,
  quarantine_no: `510000000${from_id}`,
  from_sheng: '青',
  from_truckno: `A0000${from_id}`,
  diaoyun_num: from_id * 10,
  origin_from: '青山乡',
  dst_name: '安宁市',
})

async function openForm(extras: Opened = EAST): Promise<void> {
  await openView('pages/qov/fzzw_glfy_form', { extras })
  await expect.element(certificateNumber).toBeInTheDocument()
}

const filing = page.getByLabelText('运输备案')

async function chooseFiling(): Promise<void> {
  await filing.click()
  await listed.getByText('备案编号：DDD26001').click()
  await expect.element(filing).toHaveValue('王家湾生猪养殖场')
}

async function leave(): Promise<void> {
  await button('返回').last().click()
  await expect.element(certificateNumber).not.toBeInTheDocument()
}

async function switchOn(switches: app_qov.AreaSettings): Promise<void> {
  await setSwitches(switches)
  await app_qov.switches.read()
}

beforeEach(async () => {
  await startClient()
  await logIn('qov')
})

test('three checks that were put aside come back with their own photos and consignments', async () => {
  for (const lorry of [1, 2, 3]) {
    await openForm({ ...(lorry === 2 ? SOUTH : EAST), from_detail: waiting(lorry) })
    await expect.element(plate).toHaveAttribute('readonly')
    await photographCertificate()
    await button('暂存').click()
    await sees('暂存成功')
    await leave()
  }
  const [first, second] = checksPutAside().map(({ content }) => content.photos?.taken.map(({ path }) => path))
  await restartClient()
  await openView('pages/qov/chose_glfy_cache_main')
  await page.getByText('青A00001').click()
  await expect.poll(() => certificatePhotos.all()).toHaveLength(1)
  await leave()

  await page.getByText('青A00002').click()
  await expect.element(certificateNumber).toHaveValue('5100000002')
  await expect.element(certificateNumber).toHaveAttribute('readonly')
  await pick('检疫证号类型', '动物B')
  await page.getByLabelText('动物/产品种类').fill('牛')
  await judge('扣留')
  await submitRecord()
  expect(await sent()).toMatchObject([
    { gljcz_guid: 'checkpoint-02', from_id: '2', truck_no: '青A00002', diaoyun_num: '20', tongxing_qk: '扣留' },
  ])
  const names = (await arrived(SAVE))[0]?.files.map(({ key }) => /^@0@camera@0@(\d{14}\w{4})@.*\|.*@$/.exec(key)?.[1])
  expect(names?.map(name => `_doc/camera/${name}.jpg`)).toEqual(second)
  expect(checksPutAside().map(({ keyguid }) => keyguid)).toEqual([
    '5100000001_user-qov_glfy',
    '5100000003_user-qov_glfy',
  ])
  expect(checksPutAside()[0]?.content.photos?.taken.map(({ path }) => path)).toEqual(first)
  await expect.poll(() => findView('chose_glfy_cache_sub')).toBeUndefined()
})

test('a check that was put aside says that it may be stored once no answer came to it, and the next one does not', async () => {
  await openForm()
  await readCertificate('5101001235')
  await photographCertificate()
  await judge()
  await breakServer({ path: SAVE, times: 1, cut: 'reply' })
  await button('提交').click()
  await sees('记录可能已经保存')
  await button('继续本单').click()
  await button('暂存').click()
  await sees('暂存成功')
  await leave()
  await openForm()
  await certificateNumber.fill('5100000003')
  await button('暂存').click()
  await sees('暂存成功')
  await leave()
  await openView('pages/qov/chose_glfy_cache_main')
  await expect.element(page.getByRole('button', { name: '5101001235' })).toHaveTextContent('可能已提交')
  await expect.element(page.getByRole('button', { name: '5100000003' })).toHaveTextContent('未提交')
})

test('a check that was sent in vain is of the hour at which it was made, whenever it goes out', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() - 24 * 60 * 60 * 1000 })
  await openForm()
  await readCertificate('5101001235')
  await photographCertificate()
  await judge()
  const made = await page.getByLabelText('检查时间').findElement()
  const { value } = made as HTMLInputElement
  network.change(false)
  await button('提交').click()
  await button('继续本单').click()
  network.change(true)
  vi.useRealTimers()
  await restartClient()
  await openView('pages/unsent_records')
  await page.getByRole('button', { name: '5101001235' }).click()
  await sign()
  await submitRecord()
  expect(await sent()).toMatchObject([{ caiyang_date: value }])
})

test('a check that is put aside stays in its form, signed, and every change goes to its entry until it is sent', async () => {
  await openForm()
  await button('暂存').click()
  await sees('请正确填写检疫证号后再暂存!')
  await button('确定').click()
  await readCertificate('5101001235')
  await photographCertificate()
  await judge()
  await button('暂存').click()
  await sees('暂存成功')
  expect(storage.get(UNSENT)).toBe('')
  await page.getByLabelText('症状描述').fill('咳嗽')
  await certificateNumber.fill('5101001234')
  await button('暂存').click()
  const entry = { quarantine_no: '5101001234', truck_no: '青A23456', remark: '咳嗽' }
  await expect.poll(checksPutAside).toMatchObject([{ keyguid: '5101001235_user-qov_glfy', content: entry }])
  await submitRecord()
  expect(await sent()).toMatchObject([{ ...entry, upload_photo_count: '1' }])
  expect(checksPutAside()).toEqual([])
})

test('the number under which a check was put aside stays, unless it was left half typed', async () => {
  await openForm()
  await certificateNumber.fill('5100000003')
  await button('暂存').click()
  await sees('暂存成功')
  await leave()
  await openView('pages/qov/chose_glfy_cache_main')
  await page.getByText('5100000003').click()
  await expect.element(certificateNumber).toHaveAttribute('readonly')
  await leave()
  await openForm()
  await certificateNumber.fill('5100000004')
  await button('暂存').click()
  await sees('暂存成功')
  await certificateNumber.fill('51000')
  await leave()
  await page.getByText('51000', { exact: true }).click()
  await expect.element(certificateNumber).toHaveValue('51000')
  await expect.element(certificateNumber).not.toHaveAttribute('readonly')
})

test('a certificate is put aside once, and can be deleted', async () => {
  const pictures: string[] = []
  for (const [symptoms, told] of [
    ['咳嗽', '暂存成功'],
    ['正常', '修改暂存成功'],
  ] as const) {
    await openForm()
    // As it is pasted from a message, with a digit too many.
    await certificateNumber.fill('5100 0000 0123 4567 8９0')
    await dismiss('检疫证号应是10位、11位或18位数字')
    await page.getByLabelText('症状描述').fill(symptoms)
    await photographCertificate()
    await button('暂存').click()
    await expect.element(page.getByText(told, { exact: true })).toBeVisible()
    pictures.push(checksPutAside()[0]?.content.photos?.taken[0]?.path ?? '')
    await leave()
  }
  await expect.poll(() => Promise.all(pictures.map(files.exists))).toEqual([false, true])
  expect(checksPutAside()).toMatchObject([{ content: { remark: '正常' } }])
  await openView('pages/qov/chose_glfy_cache_main')
  await sees('510000000123456789')
  pushLeft(page.getByText('510000000123456789').element())
  await button('删除').click()
  await button('是').click()
  await sees('暂无暂存的检查记录')
})

const scan = async (number: string) => {
  await button('扫码').click()
  await typeCode(`https://example.org/c/${number}`)
}

test('a number, a plate and a type are only what they say; a certificate that is read fills in the rest', async () => {
  await openForm()
  await expect.element(button('省份简称：无')).toBeVisible()
  await readCertificate('5101001235')
  await photographCertificate()
  await page.getByLabelText('调运数量').fill('5')
  await certificateNumber.fill('5101001230')
  await plate.fill('川A23457')
  await pick('检疫证号类型', '产品A')
  await expect.element(page.getByLabelText('起运地')).not.toHaveValue('')
  await expect.element(page.getByLabelText('调运数量')).toHaveValue('5')
  expect(certificatePhotos.all()).toHaveLength(1)
  await scan('5101001234')
  await expect.element(plate).toHaveValue('A12345')
  await expect.element(certificateNumber).toHaveValue('5101001234')
  await expect.element(page.getByLabelText('调运数量')).not.toHaveValue('5')
  expect(certificatePhotos.all()).toHaveLength(1)
})

test('what nobody sees of a certificate goes out only under its number, also when the check was put aside', async () => {
  await openForm()
  await readCertificate('5101001235')
  await pick('检疫证号类型', '动物A')
  await chooseFiling()
  await certificateNumber.fill('3300000001')
  await plate.fill('浙A11111')
  await page.getByLabelText('动物/产品种类').fill('牛')
  await photographCertificate()
  await judge('扣留')
  await button('暂存').click()
  await sees('暂存成功')
  await leave()
  await openView('pages/qov/chose_glfy_cache_main')
  await page.getByText('浙A11111').click()
  await sign()
  await submitRecord()
  const hidden = ['huozhu', 'deliver_username', 'chuzheng_gfsy', 'ernos', 'fangxing_num', 'ddd_name']
  expect((await sent()).map(check => hidden.map(name => check[name]))).toEqual([hidden.map(() => '0')])
})

test('a lorry that is found while its trip lasts is checked with that trip, under the number on its paper', async () => {
  await openForm()
  const trip = { quarantine_no: 'xc_no_end', from_id: 77, huozhu: '张大山', from_truckno: '青A23456', diaoyun_num: 30 }
  const known = { quarantine_type: 'DB', anm_type_name: '牛', origin_from: '甲县', dst_name: '乙县' }
  await breakServer({ path: '/api/QOV/GetJYInfoByJYZHOrCPH', body: JSON.stringify({ ...trip, ...known }) })
  await plate.fill('青A23456')
  await button('车牌检索').click()
  await expect.element(page.getByLabelText('起运地')).toHaveValue('甲县')
  await certificateNumber.fill('5101001235')
  await judge()
  await photographCertificate()
  await submitRecord()
  expect(await sent()).toMatchObject([{ quarantine_no: '5101001235', from_id: '77', huozhu: '张大山' }])
})

test('a check that was put aside and then sent in vain is found in its own list only', async () => {
  await openForm()
  await readCertificate('5101001235')
  await photographCertificate()
  await judge()
  await button('暂存').click()
  await sees('暂存成功')
  network.change(false)
  await button('提交').click()
  await sees('本单已保存在手机上')
  await button('另建一单').click()
  await expect.element(certificateNumber).toHaveValue('')
  await certificateNumber.fill('5100000002')
  await expect.poll(() => storage.get(UNSENT)).toContain('5100000002')
  expect(checksPutAside()).toMatchObject([{ content: { quarantine_no: '5101001235' } }])
  expect(unsentRecords()).toEqual([])
})

test('whoever may not put a check aside finds one that was sent in vain on the home, also after a no', async () => {
  updateState('priv', { side: [], list: [] })
  await openForm()
  await readCertificate('5101001235')
  await photographCertificate()
  await judge()
  network.change(false)
  await button('提交').click()
  await sees('本单已保存在手机上')
  await button('继续本单').click()
  network.change(true)
  await leave()
  await openForm()
  await button('否').click()
  await sees('原记录未删除')
  await expect.element(certificateNumber).toHaveValue('')
  await certificateNumber.fill('5100000002')
  await leave()
  await openView('pages/unsent_records')
  await page.getByRole('button', { name: '5101001235' }).click()
  await expect.element(certificateNumber).toHaveValue('5101001235')
  await expect.poll(() => certificatePhotos.all()).toHaveLength(1)
})

test('an unsent check is named before it comes back, and a no deletes it', async () => {
  await openForm()
  await readCertificate('5101001235')
  await leave()
  await openForm({ ...SOUTH, from_detail: waiting(2) })
  await sees('车牌号：青A23456 检疫证号：5101001235 是否继续编辑？')
  await button('否').click()
  await expect.element(certificateNumber).toHaveValue('5100000002')
  expect(storage.get(UNSENT)).toBe('')
  expect(checksPutAside()).toEqual([])
})

test('a colleague takes over what was put aside and signs it himself; an unsent form waits for its user', async () => {
  await openForm()
  await readCertificate('5101001235')
  await photographCertificate()
  await judge()
  await button('暂存').click()
  await sees('暂存成功')
  await leave()
  await openForm()
  await certificateNumber.fill('5100000009')
  await leave()

  await logIn('mnt')
  await openForm()
  await expect.element(certificateNumber).toHaveValue('')
  await leave()
  await openView('pages/qov/chose_glfy_cache_main')
  await page.getByText('青A23456').click()
  await expect.poll(() => certificatePhotos.all()).toHaveLength(1)
  await sign()
  await submitRecord()
  expect(await sent()).toMatchObject([{ userid: 'user-mnt', quarantine_no: '5101001235', upload_photo_count: '1' }])
  expect(storage.get(UNSENT)).toContain('5100000009')
})

test('on a full phone nothing is called kept, the unsent form stays, and a sent check does not come back', async () => {
  const fill = () =>
    vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(() => {
      throw new DOMException('full', 'QuotaExceededError')
    })
  await openForm()
  await readCertificate('5101001235')
  await photographCertificate()
  await expect.poll(() => storage.get(UNSENT)).toContain('_doc/camera')
  await storage.written()
  const full = fill()
  await button('暂存').click()
  await sees('手机存储空间不足')
  expect(checksPutAside()).toEqual([])
  full.mockRestore()

  await restartClient()
  await openForm()
  await button('是').click()
  await expect.poll(() => certificatePhotos.all()).toHaveLength(1)
  await button('暂存').click()
  await sees('暂存成功')
  await judge()
  await storage.written()
  fill()
  await submitRecord()
  await storage.written()
  vi.restoreAllMocks()
  await storage.load()
  expect(checksPutAside()).toEqual([])
})

test('the unsent form comes back at the chosen checkpoint, with its own transport', async () => {
  await openForm({ ...EAST, from_detail: waiting(1) })
  await page.getByLabelText('症状描述').fill('咳嗽')
  await leave()
  await openForm({ ...SOUTH, from_detail: waiting(2) })
  await sees('车牌号：青A00001 检疫证号：5100000001 是否继续编辑？')
  await button('是').click()
  await expect.element(plate).toHaveValue('A00001')
  await button('暂存').click()
  await expect
    .poll(checksPutAside)
    .toMatchObject([{ content: { from_id: '1', remark: '咳嗽', gljcz_guid: 'checkpoint-02' } }])
})

test('changing a stored check leaves the unsent one alone', async () => {
  await openForm()
  await certificateNumber.fill('5100000009')
  await leave()
  const unsent = storage.get(UNSENT)
  expect(unsent).toContain('5100000009')

  await openView('pages/qov/fzzw_detail_glfy', { extras: { fzzw_guid: 'road-check-2' } })
  await button('修改').click()
  await expect.element(certificateNumber).toHaveValue('5100260002')
  expect(button('暂存').query()).toBeNull()
  await button('删除照片1').click()
  await sees('您确定要删除这张照片吗？')
  await button('是').click()
  await photographCertificate()
  await page.getByLabelText('症状描述').fill('复查无异常')
  await breakServer({ path: '/api/tzbase/GetJymx', status: 500 })
  await button('解析').click()
  await button('知道了').click()
  await sign()
  await submitRecord()
  await sees('复查无异常')
  expect(await sent()).toMatchObject([
    { fzzw_guid: 'road-check-2', del_file_ids: "'certificate-2'", upload_photo_count: '1' },
  ])
  expect(page.getByRole('button', { name: '查看照片' }).all()).toHaveLength(1)
  expect(storage.get(UNSENT)).toBe(unsent)
})

test('pigs for slaughter get a filing and a slaughterhouse, and a failed upload loses nothing', async () => {
  await switchOn({ QOV_CONFIG_GLFY_SMJS: 1 })
  await openForm()
  await certificateNumber.fill('5100000000')
  await button('证号检索').click()
  await sees('未检索到相应值！')
  await plate.fill('青A23456')
  await button('车牌检索').click()
  await expect.element(certificateNumber).toHaveValue('5101001235')
  await pick('检疫证号类型', '动物A')
  await judge()
  await button('提交').click()
  await sees('* 运输备案 不能为空！ * 到达屠宰场 不能为空！ * 检疫证照片 不能为空！')
  await button('知道了').click()

  await page.getByLabelText('运输备案').click()
  await expect.poll(() => findView('cp_ba_list_main1')?.extras).toEqual({ title: '选择点对点备案', filter_type: 1 })
  callIn(findView('cp_ba_list_main1')?.opener, 'getDDDguid', '青山猪场', '')
  findView('cp_ba_list_main1')?.close()
  await page.getByLabelText('到达屠宰场').click()
  await button('筛选').click()
  await page.getByRole('radio', { name: 'A类' }).click()
  await button('查询').click()
  await sees('共 1 家')
  await listed.getByText('青河县定点屠宰场').click()
  await photographCertificate()

  await breakServer({ path: SAVE, status: 500, times: 1 })
  await button('提交').click()
  await sees('请求出错！500')
  await button('继续本单').click()
  expect(await sent()).toHaveLength(1)
  await submitRecord()
  const check = (await sent())[1] ?? {}
  expect(check).toMatchObject({
    fzzw_guid: '0',
    ddd_guid: '0',
    ddd_name: '青山猪场',
    daoda_cpguid: 'plant-01',
    from_id: '5101001235',
    zddwyqqk: '未发现',
  })
  expect(Object.keys(check).slice(-4)).toEqual(['from_id', 'upload_photo_count', 'del_file_ids', 'action'])
  expect(storage.get(UNSENT)).toBe('')
})

test('a kind that is typed anew keeps the filing that was chosen, and an answer that comes late finds nothing typed', async () => {
  await openForm()
  await readCertificate('5101001235')
  await pick('检疫证号类型', '动物A')
  await chooseFiling()
  const kind = page.getByLabelText('动物/产品种类')
  await kind.fill('')
  await kind.fill('生猪')
  await expect.element(filing).toHaveValue('王家湾生猪养殖场')

  await breakServer({ path: '/api/QOV/GetJYInfoByJYZHOrCPH', held: true })
  await button('车牌检索').click()
  await expect.element(page.getByRole('status')).toBeVisible()
  await answerNow()
  await expect.element(page.getByRole('status')).not.toBeInTheDocument()
  await expect.element(kind).toHaveValue('猪')
})

test.for([1, 0])('the long record is filled from a certificate, and says yes to a disinfection: %i', async shown => {
  await switchOn({ QOV_CONFIG_GLFY: 1, QOV_CONFIG_GLFYXD: shown })
  await openForm()
  await readCertificate('5101001235')
  await expect.element(block('证明信息').getByLabelText('出证官方兽医')).toHaveValue('刘官医')
  await page.getByRole('radio', { name: '有' }).click()
  await page.getByLabelText('放行数量').fill('58')
  await page.getByLabelText('处理情况', { exact: true }).fill('补检')
  await photographCertificate()
  await sign()
  await submitRecord()
  expect(await sent()).toMatchObject([
    {
      result_zhengwu: '0',
      result_xianchang: '1',
      result_fangxing: '1',
      zddwyqqk: '未发现',
      bufangxing_reason: '补检',
      jiance_num: '60',
      fangxing_num: '58',
    },
  ])
  await openView('pages/qov/fzzw_list_glfy')
  await listed.getByText('5101001235').click()
  await sees('补检')
})

test('a waiting transport is checked once, also under another number: the way to it closes behind it', async () => {
  await openView('pages/qov/chose_glfy_dai_main')
  await listed.getByText('青A23456').click()
  await listed.getByText('青河东检查站').click()
  await button('车牌检索').click()
  await expect.element(page.getByLabelText('动物/产品种类')).toHaveValue('猪')
  await certificateNumber.fill('5101001234')
  await photographCertificate()
  await judge()
  await submitRecord()
  expect(await sent()).toMatchObject([{ from_id: '5101001235' }])
  await expect.poll(() => [findView('chose_gl_sub'), findView('chose_glfy_dai_sub')]).toEqual([undefined, undefined])
})

test('whether a waiting transport was checked is read in their list when no answer came', async () => {
  await openView('pages/qov/chose_glfy_dai_main')
  await listed.getByText('青A23456').click()
  await listed.getByText('青河东检查站').click()
  await button('解析').click()
  await expect.element(page.getByLabelText('动物/产品种类')).toHaveValue('猪')
  await photographCertificate()
  await judge()
  await breakServer({ path: SAVE, times: 1, cut: 'reply' })
  await button('提交').click()
  await dismiss('记录可能已经保存')
  back()
  await expect.poll(() => findView('chose_gl_sub')).toBeUndefined()
  await sees('暂无待检车辆')
})

test('a waiting transport whose certificate is scanned or typed is still that one, and an odd answer logs nobody out', async () => {
  await openForm({ ...EAST, from_detail: { ...waiting(1), diaoyun_num: 1.255 } })
  await breakServer({ path: '/api/tzbase/GetJymx', body: 'null', times: 1 })
  await scan('5101001235')
  await sees('请求失败！')
  await button('知道了').click()
  await expect.element(page.getByLabelText('调运数量')).toHaveValue('1.255')
  await scan('5101001235')
  await expect.element(plate).toHaveValue('A23456')
  // The declared number, on the way to another one.
  await page.getByLabelText('调运数量').fill('1.255')
  await expect.element(page.getByLabelText('调运数量')).not.toHaveAttribute('readonly')
  await certificateNumber.fill('5101001234')
  await photographCertificate()
  await judge()
  await submitRecord()
  expect(await sent()).toMatchObject([{ quarantine_no: '5101001234', from_id: '1', truck_no: '青A23456' }])
})

test('a change shows in every list and detail to which the user comes back', async () => {
  await openView('pages/jy_hegezheng_detail', { extras: { quarantine_no: '5100260002' } })
  const traced = block('公路检查站检查资料')
  await traced.getByRole('button').first().click()
  await expect.element(traced).toHaveTextContent('是否放行 否')
  for (const data_title of ['glfy_record', 'fzzw_detail_glfy']) {
    await openView('pages/qov/fzzw_list_glfy_main', { extras: { data_title } })
    await openView('pages/qov/fzzw_detail_glfy', { extras: { data_title, fzzw_guid: 'road-check-2' } })
  }
  await button('修改').last().click()
  await plate.fill('青B77777')
  await page.getByRole('radio').getByText('放行', { exact: true }).click()
  await sign()
  await submitRecord()
  for (const _ of ['detail', 'list', 'detail', 'list']) {
    await sees('青B77777')
    await button('返回').last().click()
  }
  await expect.element(traced).toHaveTextContent('是否放行 是')
})

test('a lookup that fails changes nothing: the check stays open, and signed', async () => {
  await openForm()
  await certificateNumber.fill('5101001235')
  await plate.fill('青A23456')
  await sign()
  await breakServer(
    { path: '/api/tzbase/GetJymx', status: 500, times: 2 },
    { path: '/api/QOV/GetJYInfoByJYZHOrCPH', status: 500, times: 1 },
  )
  const lookups = [() => button('解析').click(), () => scan('5101001235'), () => button('车牌检索').click()]
  for (const lookUp of lookups) {
    await lookUp()
    await button('知道了').click()
    await expect.element(certificateNumber).toHaveValue('5101001235')
    await expect.element(page.getByAltText('报送人员签字：已签')).toBeVisible()
  }
  await button('解析').click()
  await expect.element(page.getByLabelText('起运地')).not.toHaveValue('')
  await expect.element(page.getByAltText('报送人员签字：已签')).toBeVisible()
})

test.each(['pages/qov/fzzw_glfy_form', 'pages/qov/fzzw_detail_glfy'] as const)(
  '%s closes without its check',
  async address => {
    const view = await openView(address, { extras: { fzzw_guid: 'gone' } })
    await sees('此非洲猪瘟检测单不存在！')
    await button('知道了').click()
    await expect.poll(() => view?.alive).toBe(false)
  },
)
