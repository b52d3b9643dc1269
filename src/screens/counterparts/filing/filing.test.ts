import { expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { type Address, backInViews, files, findView, network, openView, storage } from '#platform'
import { getState } from '#requests'
import {
  answerNow,
  arrived,
  breakServer,
  lastSent,
  logIn,
  photograph,
  restartClient,
  setSwitches,
  standAt,
  startClient,
} from '#tests/client'
import { settled } from '#tests/everyScreen/look'
import { fillForm, sendForm } from '#tests/forms/fill'
import { fill, fillFarm, photographFor } from '#tests/steps/counterpartFiling'
import { block, button, confirmed, dismiss, input, pick } from '#tests/user'

const UPLOAD = '/api/Counterpart/PostAddCounterpart'

const PLACE = { longitude: '104.070000', latitude: '30.670000' }

/** A shop that lacks nothing. */
const SHOP = {
  ...PLACE,
  cp_type_p: '24,3',
  cp_type_name_p: '兽药,兽药店',
  cp_name: '店',
  cp_full_name: '店',
  responsor: '田丰',
  contactor: '田丰',
  telno: '13811114444',
  province: '青林省',
  city: '安宁市',
  district: '青河县',
  town: '城关镇',
  village: '东街村',
  monitor1_id: 'official-14',
}

async function openShop(stored: object, form: Address = 'pages/cp_luru_form_sy'): Promise<void> {
  const shop = { ...SHOP, area_id: getState().area_id, ...stored }
  await breakServer({ path: '/api/Counterpart/GetCpinfoforForm', body: JSON.stringify(shop) })
  await openView(form, { extras: { data_id: 'drug-01', father: 'yzh' } } as object)
}

async function asOfficial(): Promise<void> {
  await startClient()
  await logIn('mnt')
}

async function isRefused(message: string): Promise<void> {
  await button('完成').click()
  await dismiss(message)
}

async function submit(): Promise<void> {
  await button('完成').click()
  await button('是').click()
}

/** Sends the form, and answers what arrived. */
async function filed(path = UPLOAD) {
  await submit()
  await expect.element(page.getByText('表单提交成功')).toBeVisible()
  const { values = [], files = [] } = (await arrived(path)).at(-1) ?? {}
  return { texts: Object.fromEntries(values), keys: files.map(({ key }) => key) }
}

test('a farm is filed over a reload, with each picture under its category', async () => {
  await asOfficial()
  await openView('pages/cp_luru_form')
  await fillFarm('丰收猪场')
  await input('点击选择经营企业').click()
  await button('安宁农牧集团').click()
  await button('点击展开详细选项').click()
  await fill({ 栏舍面积: '120.5', '占地面积/m²': '20-30亩' })
  await button('选择').click()
  await button('水泡粪').click()
  await photographFor('厂区大门', { asksSource: false })
  await photographFor('养殖场布局图')

  await restartClient()
  await openView('pages/cp_luru_form')
  await button('是').click()
  await expect.element(input('动物种类')).toHaveValue('猪')
  const { path } = JSON.parse(storage.get('$jgdxform') ?? '').photo_list[0]
  const { texts, keys } = await filed()
  expect(Object.keys(texts).join(' ')).toBe(
    'userid token area_id cp_guid risk_level cp_name cp_full_name cp_type anm_type_id cp_scale doc_sn town village address ' +
      'responsor idno contactor telno cp_desc shed_area breed shedin shedout nengfan longitude latitude monitor1 monitor2 ' +
      'poo_clear_skill build_date poo_daily pee_daily poo_temp_stock immune_code credit_code product_code cp_area ' +
      'del_file_ids upload_photo_count sanqu shenbao_num enterprise',
  )
  expect(texts).toMatchObject({
    area_id: getState().area_id,
    cp_guid: '0',
    risk_level: '1',
    cp_full_name: '丰收猪场',
    contactor: '田丰',
    cp_type: '41',
    anm_type_id: '1',
    cp_scale: '500',
    sanqu: '适养区',
    town: '城关镇',
    village: '东街村',
    monitor1: 'official-14',
    monitor2: 'official-24',
    enterprise: '2',
    shed_area: '120.5',
    cp_desc: '0',
    poo_clear_skill: '水泡粪',
    cp_area: '20-30',
    del_file_ids: '0',
    upload_photo_count: '2',
  })
  const place = `${texts.latitude}|${texts.longitude}`
  expect(keys.map(key => key.replace(/\d{18}/, 'name'))).toEqual([`@3@name@${place}`, `@10@name@${place}`])
  expect(storage.get('$jgdxform')).toBe('')
  await vi.waitFor(async () => expect(await files.exists(path)).toBe(false))
})

test('the type decides what is asked, and another town wants other officials', async () => {
  await asOfficial()
  await openView('pages/cp_luru_form', { extras: { source: '电话申报', param_from_telno: '13700000000' } })
  await fill({ 监管对象简称: '-' })
  await isRefused('监管对象简称 不允许为空')
  await input('监督员').click()
  await expect.element(page.getByText('所属乡镇还未填写')).toBeVisible()
  await fill({ 监管对象简称: '丰收', 以工商营业执照名称为准: '丰收' })
  await isRefused('监管对象类型 不允许为空')
  await fillFarm('丰收')
  await isRefused('申报数量 不允许为空')
  await fill({ 填写申报数量: '5' })
  await input('监管对象类型').click()
  await page.getByRole('tab', { name: '规模养殖' }).click()
  for (const name of ['其它', '动物经纪人']) await page.getByRole('menuitemradio', { name }).click()
  await isRefused('监管对象为经纪人时必须上传身份证照片')
  await pick('所属乡镇村组', '西街村')
  await expect.element(input('监督员')).toHaveValue('范力行')
  await input('所属乡镇村组').click()
  await page.getByRole('tab', { name: '城关镇' }).click()
  for (const name of ['青山乡', '王家湾村']) await page.getByRole('menuitemradio', { name }).click()
  await isRefused('监督员 不允许为空')
})

test('an edit leaves the draft alone, and sends the stored risk level though its list comes late', async () => {
  await asOfficial()
  const draft = JSON.stringify({ cp_name: '未完成的' })
  storage.set('$jgdxform', draft)
  await breakServer({ path: '/api/Base/GetRiskLevelList', delay: 1500 })
  await openView('pages/cp_luru_form', { extras: { data_id: 'farm-01', father: 'yzh' } })
  await expect.element(input('营业执照上的法定代表人')).toBeDisabled()
  await block('附件信息').getByRole('button', { name: '删除照片1' }).click()
  await button('是').click()
  await input('所属乡镇村组').click()
  await page.getByRole('tab', { name: '青山乡' }).click()
  for (const name of ['城关镇', '东街村']) await page.getByRole('menuitemradio', { name }).click()
  const { texts } = await filed()
  expect(texts).toMatchObject({ cp_guid: 'farm-01', risk_level: '2', town: '城关镇', monitor1: 'official-11' })
  expect(texts).toMatchObject({ del_file_ids: expect.stringMatching(/^[\da-f]+-3$/), upload_photo_count: '0' })
  expect(storage.get('$jgdxform')).toBe(draft)
})

test.for([
  // The level isn't offered any more, or there never was one; both stand in a field that an edit can't change.
  ['9', '9'],
  [null, '0'],
] as const)(
  'what nobody has touched goes back as it was stored, with the risk level %s',
  async ([risk_level, sent]) => {
    const texts = { cp_name: '宏达屠宰场', cp_full_name: '宏达屠宰场', responsor: '田丰', contactor: '田丰' }
    const untouched = { cp_scale: '2000-5000', sanqu: '限养区', telno: '028-8230000转2' }
    const officials = { monitor1: '范力行', monitor1_id: 'official-14', monitor2: '许柳树', monitor2_id: 'official-24' }
    const type = { cp_type_p: '5,51', cp_type_name_p: '屠宰场,定点屠宰场', town: '城关镇', village: '东街村' }
    const stored = { ...texts, ...untouched, ...officials, ...type, ...PLACE, risk_level }
    await breakServer({ path: '/api/Counterpart/GetCpinfoforForm', body: JSON.stringify(stored) })
    await asOfficial()
    await openView('pages/cp_luru_form', { extras: { data_id: 'plant-01' } })
    await button('完成').click()
    await button('是').click()
    await vi.waitFor(async () => expect(await lastSent(UPLOAD)).toMatchObject({ ...untouched, risk_level: sent }))
  },
)

test.for(['pages/cp_luru_form', 'pages/cp_luru_form_sy'] as const)(
  'where the server says no more of an area than its names, a city official leaves a shop there in %s',
  async form => {
    await startClient()
    await logIn('city')
    await openShop({ area_id: null, monitor1: '范力行', monitor2: '许柳树', monitor2_id: 'official-24' }, form)
    await button('完成').click()
    await button('是').click()
    await vi.waitFor(async () => expect((await lastSent(UPLOAD)).area_id).toBe('00000000-0000-0000-0001-000000000100'))
  },
)

test('whoever changes a shop of which only the province is known says where it is, and it moves to no county of his', async () => {
  await asOfficial()
  await openShop({ area_id: null, city: '', district: '' })
  await isRefused('所在省 不允许为空')
})

test('every failure gives the button back, and a lost login ends without a word', async () => {
  await asOfficial()
  await openView('pages/cp_luru_form_jjr', { extras: { data_id: 'broker-01' } })
  await breakServer({ path: UPLOAD, times: 1, body: '<html>' })
  await submit()
  await dismiss('请求失败！')
  await breakServer({ path: UPLOAD, times: 1, status: 500, body: '服务器忙' })
  await submit()
  await dismiss('500')
  await dismiss('服务器忙')
  await breakServer({ path: UPLOAD, times: 1, status: 401, body: '{"status":-2}' })
  await submit()
  await expect.element(input('请输入账号')).toBeVisible()
  expect(getState().token).toBeFalsy()
})

test('a success whose status comes as text is one', async () => {
  await asOfficial()
  await openView('pages/cp_luru_form_jjr', { extras: { data_id: 'broker-01' } })
  await expect.element(page.getByRole('heading', { name: '修改经纪人' })).toBeVisible()
  await breakServer({ path: UPLOAD, body: '{"status":"1"}' })
  await submit()
  await vi.waitFor(() => expect(findView('cp_luru_form_jjr')).toBeUndefined())
})

test('a list that fails closes the form, and only the form', async () => {
  await asOfficial()
  await breakServer({ path: '/api/Base/GetCpTypeList', status: 500 }, { path: '/api/base/GetTownAllList', status: 500 })
  await openView('info')
  await openView('pages/cp_luru_form')
  await dismiss('请求失败！')
  await vi.waitFor(() => expect(findView('cp_luru_form')).toBeUndefined())
  expect(findView('info')).toBeDefined()
})

test('a list that fails late, or for good, takes no changes of a stored filing with it', async () => {
  await asOfficial()
  await breakServer({ path: '/api/Base/GetRiskLevelList', status: 500, held: true })
  await openView('pages/cp_luru_form_jjr', { extras: { data_id: 'broker-01' } })
  await fill({ 联系电话: '13811113333' })
  await answerNow()
  await dismiss('请求失败！')
  network.change(false)
  await submit()
  await dismiss('网络无连接')
  await expect.element(input('联系电话')).toHaveValue('13811113333')
  network.change(true)
  await submit()
  await vi.waitFor(() => expect(findView('cp_luru_form_jjr')).toBeUndefined())
})

test('a list that fails late takes nothing from a broker who signs up', async () => {
  await startClient()
  await breakServer({ path: '/api/Base/GetRiskLevelList', status: 500, held: true, times: 1 })
  await openView('pages/cp_luru_form_jjr_register', { extras: { telno: '13811113333' } })
  await fill({ 身份证号: '510101199001011234' })
  await answerNow()
  await dismiss('请求失败！')
  await expect.element(input('身份证号')).toHaveValue('510101199001011234')
})

test('the short form files a broker under one name, also after it was emptied', async () => {
  await setSwitches({ farmpt: '' })
  await asOfficial()
  await openView('pages/cp_luru_form_jjr(new)')
  await fill({ 姓名: '错字' })
  await confirmed('清空')
  await isRefused('姓名 不允许为空')
  await fill({ 姓名: '高远', 联系电话: '0' })
  await isRefused('联系电话 不允许为空')
  await fill({ 联系电话: '138-1111-3333 转 8' })
  await expect.element(input('联系电话')).toHaveValue('138-1111-3333')
  await fill({ 联系电话: '138,-1111-3333' })
  await expect.element(input('联系电话')).toHaveValue('138-1111-3333')
  await fill({ 联系电话: '13811113333' })
  await isRefused('监管对象为经纪人时必须上传身份证照片')
  await button('添加照片').click()
  await button('身份证').click()
  await dismiss('检测拍照项未配置，请联系管理员')
  await button('取 消').click()
  // Other categories may be configured, and this one not.
  await setSwitches({ farmpt: '0' })
  await button('添加照片').click()
  await button('身份证').click()
  await dismiss('检测拍照项未配置，请联系管理员')
  await button('取 消').click()
  await setSwitches({ farmpt: '0;1' })
  await photographFor('身份证', { asksSource: false })
  const { texts } = await filed()
  expect(texts).toMatchObject({ cp_type: '19', cp_full_name: '高远', responsor: '高远', contactor: '高远', town: '0' })
})

test('pictures outlast the emptying of their form, and then the end of the client', async () => {
  await asOfficial()
  await openView('pages/cp_luru_form_jjr')
  await fill({ 监管对象简称: '错字' })
  await photographFor('身份证')
  await confirmed('清空')
  await expect.element(input('监管对象简称')).toHaveValue('')
  await restartClient()
  await openView('pages/cp_luru_form_jjr')
  await button('是').click()
  await expect.element(button('查看照片1')).toBeVisible()
  await expect.element(input('监管对象简称')).toHaveValue('')
})

test('each form has its own draft, and one that was left while they shared it is found once', async () => {
  await asOfficial()
  const name = input('监管对象简称')
  const begin = async (form: Address, typed: string, found?: string) => {
    const view = await openView(form)
    if (found !== undefined) await button('是').click()
    await expect.element(name).toHaveValue(found ?? '')
    await name.fill(typed)
    view?.close()
  }
  storage.set('$jgdxform', JSON.stringify({ cp_name: '旧稿' }))
  await begin('pages/cp_luru_form_jjr', '经纪人', '旧稿')
  await begin('pages/cp_luru_form', '猪场')
  await begin('pages/cp_luru_form_sy', '兽药店')
  await begin('pages/cp_luru_form_jjr', '', '经纪人')
  await begin('pages/cp_luru_form', '', '猪场')
  await begin('pages/cp_luru_form_sy', '', '兽药店')
})

test('the full broker form spares a declined draft, and sends no officials from an accepted one', async () => {
  await asOfficial()
  const names = { cp_name: '高', cp_full_name: '高', responsor: '高', contactor: '高', telno: '1', cp_type_p: '' }
  const lost = [{ path: '_doc/camera/gone.jpg', block: '2' }]
  const draft = { ...names, town: '城关镇', village: '东街村', monitor1_id: 'official-14', photo_list: lost }
  storage.set('$jgdxform', JSON.stringify(draft))
  await openView('pages/cp_luru_form_jjr')
  await button('否').click()
  await button('返回').click()
  await openView('pages/cp_luru_form_jjr')
  await button('是').click()
  const { texts } = await filed()
  expect(texts).toMatchObject({ cp_type: '19', monitor1: '0', upload_photo_count: '0' })
})

test('a broker form that was emptied asks nothing of the farm whose draft it held', async () => {
  await asOfficial()
  const farm = { cp_type_p: '1,41', cp_type_name_p: '规模养殖,养殖场', cp_name: '丰收猪场', sanqu: '适养区' }
  storage.set('$jgdxform', JSON.stringify(farm))
  await openView('pages/cp_luru_form_jjr')
  await button('是').click()
  await expect.element(input('监管对象规模')).toBeVisible()
  await confirmed('清空')
  await expect.element(input('监管对象规模')).not.toBeInTheDocument()
  const texts = { 监管对象简称: '高远', 以工商营业执照名称为准: '高远', 营业执照上的法定代表人: '高远', 联系人: '高远' }
  await fill({ ...texts, 联系电话: '13811113333' })
  await pick('所属乡镇村组', '城关镇', '东街村')
  expect((await filed()).texts).toMatchObject({ cp_type: '19', cp_scale: '0', sanqu: '0' })
})

test('a vet-drug shop is filed in the chosen area, without town, officials and animals', async () => {
  await asOfficial()
  await openView('pages/cp_luru_form_sy')
  await pick('监管对象类型', '散养户')
  await pick('动物种类', '羊', '山羊')
  await input('所属乡镇村组').click()
  await dismiss('暂无乡镇可选')
  await pick('所在省', '青林省', '安宁市', '青河县')
  await pick('所属乡镇村组', '城关镇', '东街村')
  await input('监督员').click()
  await page.getByRole('button', { name: /范力行/ }).click()
  await pick('监管对象类型', '兽药饲料经营', '兽药经营企业')
  await pick('所在省', '平川县')
  await fill({ 监管对象简称: '平川兽药', 联系电话: '13811114444' })
  for (const copy of button('同上').all()) await copy.click()
  const { texts } = await filed()
  expect(texts).toMatchObject({ area_id: '00000000-0000-0000-0001-000000000200', cp_type: '3', contactor: '平川兽药' })
  expect(texts).toMatchObject({ town: '0', monitor1: '0', anm_type_id: '0' })
})

test('a farm that was another business for a moment keeps its breed and enterprise, which that business has not', async () => {
  await asOfficial()
  const animals = { anm_type_id_p: '1,12', anm_name_p: '猪,种猪', enterprise: '2', enterprise_name: '安宁农牧集团' }
  const officials = { monitor1: '范力行', monitor2: '许柳树', monitor2_id: 'official-24' }
  const farm = { ...SHOP, ...animals, ...officials, cp_type_p: '1,41', cp_type_name_p: '规模养殖,养殖场' }
  await breakServer({ path: '/api/Counterpart/GetCpinfoforForm', body: JSON.stringify(farm) })
  async function change(from: string, ...type: string[]): Promise<void> {
    await input('监管对象类型').click()
    await page.getByRole('tab', { name: from }).click()
    for (const name of type) await page.getByRole('menuitemradio', { name }).click()
  }

  await openView('pages/cp_luru_form', { extras: { data_id: 'farm-01' } })
  await change('规模养殖', '其它', '无害化处理场')
  expect((await filed()).texts).toMatchObject({ cp_type: '20', anm_type_id: '0', enterprise: '0' })

  await openView('pages/cp_luru_form', { extras: { data_id: 'farm-01' } })
  await change('规模养殖', '其它', '无害化处理场')
  await change('其它', '规模养殖', '养殖场')
  await pick('三区划定', '适养区')
  await fill({ 监管对象规模: '500' })
  expect((await filed()).texts).toMatchObject({ cp_type: '41', anm_type_id: '12', enterprise: '2' })
})

test('a changed shop keeps its area, and pictures from the gallery their category and names of their own', async () => {
  await asOfficial()
  await openView('pages/cp_luru_form_sy', { extras: { data_id: 'drug-01' } })
  await expect.element(input('所在省')).toHaveValue('青林省,安宁市,青河县')
  await button('添加照片').click()
  await button('营业执照').click()
  await button('选择照片').click()
  await userEvent.upload(page.getByTestId('picture'), [await photograph(), await photograph()])
  await expect.element(button('删除照片2')).toBeVisible()
  const { texts, keys } = await filed()
  expect(texts).toMatchObject({ cp_guid: 'drug-01', area_id: getState().area_id, cp_type: '3', town: '城关镇' })
  expect([...new Set(keys)].map(key => key.slice(0, 3))).toEqual(['@1@', '@1@'])
})

test.for([
  [undefined, '城关镇', 'official-14'],
  ['青河县', '城关镇', 'official-14'],
  ['平川县', '0', '0'],
] as const)(
  'whoever looks at the area of a shop, and chooses %s, sends the town %s',
  async ([chosen, town, monitor1]) => {
    await asOfficial()
    await openShop({})
    await input('所在省').click()
    await expect.element(page.getByRole('menuitemradio', { name: '平川县' })).toBeVisible()
    if (chosen) await page.getByRole('menuitemradio', { name: chosen }).click()
    else backInViews()
    expect((await filed()).texts).toMatchObject({ town, monitor1 })
  },
)

test.for([
  ['104.500000', '104.500000'],
  ['0', '104.068954'],
  [null, '104.068954'],
] as const)('a shop at %s that is changed from afar is at %s', async ([longitude, sent]) => {
  await asOfficial()
  await openShop({ longitude, latitude: '30.670000' })
  expect((await filed()).texts).toMatchObject({ longitude: sent })
})

test('a shop whose type is tapped again keeps what its form hides', async () => {
  await asOfficial()
  const type = { cp_type_p: '25,3', cp_type_name_p: '兽药饲料经营,兽药经营企业' }
  await openShop({ ...type, town: '城关镇', monitor1_id: 'official-14' })
  await input('监管对象类型').click()
  await page.getByRole('menuitemradio', { name: '兽药经营企业' }).click()
  expect((await filed()).texts).toMatchObject({ town: '城关镇', monitor1: 'official-14' })
})

test('a shop stays where it is when the phone has no position', async () => {
  standAt()
  await asOfficial()
  await openShop({ longitude: '104.500000', latitude: '30.670000' })
  expect((await filed()).texts).toMatchObject({ longitude: '104.500000', latitude: '30.670000' })
})

test('an area that is stored without its id has to be chosen again', async () => {
  await asOfficial()
  const stored = {
    cp_type_p: '24,3',
    cp_type_name_p: '兽药,兽药店',
    cp_name: '店',
    cp_full_name: '店',
    province: '青林省',
  }
  await breakServer({ path: '/api/Counterpart/GetCpinfoforForm', body: JSON.stringify(stored) })
  await openView('pages/cp_luru_form_sy', { extras: { data_id: 'drug-01' } })
  await isRefused('所在省 不允许为空')
})

test('a small farm without a kind of animal can be changed where that is locked', async () => {
  await asOfficial()
  await openShop({ cp_type_p: '37,', cp_type_name_p: '散养户,' }, 'pages/cp_luru_form')
  await expect.element(input('动物种类')).toBeDisabled()
  expect((await filed()).texts).toMatchObject({ cp_type: '37', anm_type_id: '0' })
})

test.for(['pages/cp_luru_form_jjr_register', 'pages/cp_luru_form_chezhu_register'] as const)(
  'a sign-up by %s that was sent in vain leaves nothing on the phone',
  async address => {
    await startClient()
    await openView(address, { extras: { telno: '13811113333' } })
    await settled()
    await fillForm({ 身份证号: '510101199001011234', 设置密码: 'abc123', 重复密码: 'abc123' })
    network.change(false)
    expect((await sendForm()).join()).toContain('网络无连接')
    expect(storage.texts().join()).not.toContain('510101199001011234')
  },
)

test('a small farm is filed without pictures', async () => {
  await startClient()
  await logIn('ym')
  await openView('pages/cp_luru_form_syh')
  await fill({ 姓名: '田小', 联系电话: '13811115555' })
  await pick('动物种类', '鸡')
  await pick('所属乡镇村组', '城关镇', '东街村')
  const { texts } = await filed('/api/Counterpart/PostAddCpinfo')
  expect(texts).toMatchObject({ cp_guid: '0', cp_type: '37', anm_type_id: '4', responsor: '田小', monitor1: '0' })
})
