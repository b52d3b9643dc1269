import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { findView, network, openView, storage } from '#platform'
import { app, app_truck, ask, updateSettings, updateState } from '#requests'
import { settings } from '#settings'
import { arrived, breakServer, logIn, restartClient, startClient } from '#tests/client'
import { readyFor } from '#tests/forms/driver'
import { fillForm, sendForm } from '#tests/forms/fill'
import { extrasOf } from '#tests/forms/table'
import { button, dialog, listed, pick, readPart, sign, takePhoto, typeCode } from '#tests/user'
import { countProblems } from './checks'
import { fixedClass, newIssuing, type Rows } from './issuing'

const UPLOAD = '/api/Shenbao/PostAddChuzheng_v169'
const { edition } = settings

test.each([
  [[-1], '动物A类'],
  [[0], '动物B类'],
  [['2'], '动物B类'],
  [[null], ''],
  [[-2], ''],
  [[-1, -1], ''],
])('declarations marked %j fix the class "%s"', (marks, fixed) => {
  expect(fixedClass(marks.map(is_shengnei => ({ shenbao_guid: '', is_shengnei })) as Rows)).toBe(fixed)
})

test('each declaration is told its first wrong number, unless the numbers are undecided', () => {
  const counts = { a: '', b: '0', c: '1.5', d: '101', e: '100' }
  const rows = [...Object.keys(counts), 'untouched'].map(shenbao_guid => ({ shenbao_guid, cz_left: 100 }))
  expect(countProblems({ ...newIssuing(rows), counts }, rows)).toEqual([
    '第1单的出证数量未填写！',
    '第2单的出证数量不能为0！',
    '第3单填写的数量不符合规范！',
    '第4单填写的数量超出可出证数量！',
  ])
  expect(countProblems({ ...newIssuing(rows), counts, pending: true }, rows)).toEqual([])
})

describe('the form', () => {
  beforeEach(async () => {
    await startClient()
    await logIn('mnt')
  })
  afterEach(() => Object.assign(settings, { edition }))

  const waiting = async () => (await ask(app.GetShenbaoInfoList2, ['1']))?.list ?? []
  const radio = (name: string) => page.getByRole('radio', { name })
  const number = page.getByPlaceholder('出证编号')
  const signed = page.getByRole('img', { name: '出证员签字：已签' })
  const sent = async () => Object.fromEntries((await arrived(UPLOAD)).at(-1)?.values ?? [])
  const isClosed = () => vi.waitFor(() => expect(findView('jy_chuzheng_form')).toBeUndefined())

  async function open(...changes: Partial<app.DeclarationRow>[]): Promise<void> {
    const rows = await waiting()
    const data = changes.map((change, place) => ({ ...(rows[place] as app.DeclarationRow), ...change }))
    await openView('pages/jy_chuzheng_form', { extras: { data } })
  }

  async function isTold(...texts: string[]): Promise<void> {
    for (const text of texts) {
      await expect.element(dialog).toHaveTextContent(text)
      await dialog.getByRole('button', { name: '确定' }).click()
    }
  }

  async function isStopped(...texts: string[]): Promise<void> {
    await button('出证').click()
    await isTold(...texts)
  }

  /** Neither a signature, a place nor pictures are asked for. */
  async function withLittleAsked(): Promise<void> {
    updateSettings('CZ_SIGN', 0)
    updateSettings('SbMode', 0)
    await breakServer({ path: '/api/Base/GetPhotosConfig', body: '[]' })
  }

  test('a certificate is issued once, can be traced, and is gone when it is withdrawn', async () => {
    await openView('pages/jy_chose_djy_main')
    const farm = page.getByRole('checkbox', { name: '西街散养户冯西' })
    await farm.click()
    await button('出证（已选1单申报）').click()
    await isStopped('出证编号不允许为空')
    await number.fill('510100999912')
    await isStopped('出证编号必须为10位或11位或18位')
    await number.fill('51010099991')
    await isStopped('出证点不允许为空')
    await pick('出证点', '青山乡检疫申报点')
    await isStopped('请出证员签字！')
    await sign()
    await isStopped('装车照片不允许为空')
    await takePhoto('装车照片')
    await page.getByRole('region', { name: '车辆消毒照片' }).getByRole('radio', { name: '未消毒' }).click()
    expect(await arrived(UPLOAD)).toEqual([])

    await button('出证').dblClick()
    await button('是').click()
    await isClosed()
    expect(await arrived(UPLOAD)).toMatchObject([{ files: [{ key: expect.stringMatching(/^pic@.*@121$/) }] }])
    expect(await sent()).toMatchObject({
      cz_action: '1',
      wait_cfm: '0',
      hege_type: '动物B类',
      cz_point: 'point-2',
      photo_config: '1121,1122',
      deliver_type: '公路',
      deliver_xiaodu: '已消毒',
      truck_no: '0',
      tjd: '0',
    })
    expect(JSON.parse((await sent()).photo_choose_res ?? '')).toMatchObject([
      { id: 1121, photo_type: 'chuzheng', is_must: 1, present_only: 1, res: '' },
      { id: 1122, photo_type: 'chuzheng', is_must: 0, res: '0' },
    ])
    expect(storage.get('$czht_form')).toBe('')
    await expect.element(farm).not.toBeInTheDocument()

    await openView('pages/jy_hegezheng_detail', { extras: { quarantine_no: '51010099991' } })
    expect(await readPart('检疫出证资料')).toMatchObject({ 出证状态: '已出证', 出证编号: '51010099991' })
    await expect.element(radio('未消毒')).toBeChecked()

    const issued = await ask(app.GetCzList, [20, 1, '51010099991', 1])
    await ask(app.GetWithdrawCz, [issued?.cz_list_detail[0]?.chuzheng_guid ?? ''])
    expect(await ask(app_truck.GetShenbaoInfoDetailByCno, ['51010099991'])).toEqual({})
    expect((await ask(app.GetArriveToCfmList, [20, 1]))?.map(({ zbh }) => zbh)).not.toContain('51010099991')
    expect(await waiting()).toContainEqual(expect.objectContaining({ cp_name: '西街散养户冯西', hege_no: '' }))
  })

  test('a refusal needs only its reason and the signature, and outlasts an upload that fails', async () => {
    const missing = ['/api/Base/GetPhotosConfig', '/api/Shenbao/GetShenbaoInfoDetail']
    await breakServer(...missing.map(path => ({ path, status: 500 })))
    await open({}, {})
    await radio('不予出证').click()
    await button('不予出证').click()
    await isTold('不予出证请填写备注！')
    await page.getByLabelText('备注').fill('耳标不全')
    await sign()
    await breakServer({ path: UPLOAD, times: 1, body: '{"status":-5}' }, { path: UPLOAD, times: 1, status: 500 })
    for (const told of [['客户端数据待更新'], ['请求出错！'], []]) {
      await button('不予出证').click()
      await button('是').click()
      await isTold(...told)
    }
    await isClosed()

    const extras = { title: '不出证', list_page: 'jy_chuzheng_list_sub', data_title: 'can_not_chuzheng' } as const
    await openView('pages/common-main', { extras })
    await expect.element(listed.getByRole('button').first()).toHaveTextContent(/耳标不全.*申报 2单/)
    expect(await waiting()).toHaveLength(5)
  })

  test('listed poultry gets its numbers, owner, vehicle and destination here, and may go in parts', async () => {
    await withLittleAsked()
    const [parted] = (await waiting()) as [app.DeclarationRow]
    updateSettings('SBTRUCK_CHOOSE', 1)
    const poultry = { big_zhonglei: '鸡', iset: 1, cz_left: 9 }
    await open(poultry, poultry)
    const counts = page.getByLabelText('出证数量')
    await counts.first().fill('0')
    await counts.last().fill('10')
    await isStopped('第1单的出证数量不能为0！', '第2单填写的数量超出可出证数量！')
    await page.getByRole('checkbox', { name: '数量是否待定' }).click()
    await page.getByRole('checkbox', { name: '数量是否待定' }).click()
    await expect.element(counts.last()).toHaveValue('9')
    await counts.first().fill('4')

    await isStopped('货主 不允许为空')
    await page.getByPlaceholder('货主', { exact: true }).fill('郑东')
    await page.getByPlaceholder('货主身份证号').fill('510101198001010011')
    await page.getByPlaceholder('货主联系电话').fill('13800000009')
    const plate = page.getByPlaceholder('点击填写车牌号')
    await plate.fill('A12345')
    await button('省份简称：青').click()
    await button('川').click()
    await expect.element(plate).toHaveValue('')
    await expect.element(button('省份简称：川')).toBeVisible()
    await plate.fill('A123')
    await pick('到达地点', '青林省', '临江市', '江北区')
    await page.getByPlaceholder('填写具体地址').fill('禽类市场 3号')
    await isStopped('请输入正确的运载工具牌号')
    await radio('铁路').click()
    await number.fill('5101009998')
    await isStopped('合格证分类不允许为空')
    await pick('合格证分类', '动物A类')
    await button('出证').click()
    await button('是').click()
    await isClosed()

    const { shenbao_ids = '', ...fields } = await sent()
    expect(fields).toMatchObject({ deliver_type: '铁路', truck_no: '0', daoda: '青林省,临江市,江北区 禽类市场 3号' })
    expect(JSON.parse(shenbao_ids)).toMatchObject([{ cz_cnt_uinput: '4', state_name: '待出证' }, { cz_cnt_uinput: 9 }])

    // The rest waits for a certificate of its own.
    const { shenbao_guid, daoda } = parted
    const left = Number(parted.cz_left) - 4
    expect((await waiting())[0]).toMatchObject({ shenbao_guid, cz_cnt_ucz: 4, cz_left: left })
    await open({})
    await number.fill('5101009999')
    await button('出证').click()
    await button('是').click()
    await isClosed()
    expect((await waiting()).map(row => row.shenbao_guid)).not.toContain(shenbao_guid)
    const issued = (await ask(app.GetCzList, [20, 1, '510100999', 1]))?.cz_list_detail ?? []
    expect(issued.map(({ hege_no, cz_cnt }) => [hege_no, cz_cnt])).toEqual([
      ['5101009999', left],
      ['5101009998', 13],
    ])
    const goal = async (cert_no: string) => (await ask(app.GetShenbaoInfoDetail2, [shenbao_guid, cert_no]))?.daoda
    expect([await goal('5101009998'), await goal('5101009999')]).toEqual([fields.daoda, daoda])

    await ask(app.GetWithdrawCz, [issued[1]?.chuzheng_guid ?? ''])
    expect((await waiting())[0]).toMatchObject({ shenbao_guid, cz_cnt_ucz: left, cz_left: 4 })

    // What was refused stays so when the others wait again.
    await open({})
    await radio('不予出证').click()
    await page.getByLabelText('备注').fill('耳标不全')
    await button('不予出证').click()
    await button('是').click()
    await isClosed()
    await ask(app.GetWithdrawCz, [issued[0]?.chuzheng_guid ?? ''])
    expect((await waiting())[0]).toMatchObject({ shenbao_guid, cz_cnt_ucz: 0, cz_left: left })
  })

  test('animals that leave the province get a certificate of class A once that is approved', async () => {
    const [far] = (await ask(app.GetShenbaoInfoList2, ['44']))?.list ?? []
    const signature = 'data:image/png;base64,AAAA'
    await ask(app.PostAuditShenbaoInfo, [far?.shenbao_guid ?? '', 1, '', signature, '', '', ''])
    const approved = (await waiting()).find(row => row.shenbao_guid === far?.shenbao_guid)
    await openView('pages/jy_chuzheng_form', { extras: { data: [approved as app.DeclarationRow] } })
    await expect.element(page.getByLabelText('合格证分类')).toHaveValue('动物A类')
  })

  test('a draft comes back unsigned for its declarations, and waits for them while others are certified', async () => {
    await withLittleAsked()
    updateSettings('CZ_SIGN', 2)
    const resume = async (row: Partial<app.DeclarationRow>) => {
      await restartClient()
      await open(row)
      await button('是').click()
      await expect.element(number).toHaveValue('5101009997')
    }
    const poultry = { big_zhonglei: '鸡', iset: 1, is_shengnei: -1 }
    await open(poultry)
    await page.getByPlaceholder('货主', { exact: true }).fill('郑东')
    await radio('铁路').click()
    await sign()
    await number.fill('5101009997')
    await vi.waitFor(() => expect(storage.get('$czht_form')).toContain('5101009997'))

    await resume(poultry)
    await expect.element(signed).not.toBeInTheDocument()
    await expect.element(radio('铁路')).toBeChecked()

    const [, others = {}] = await waiting()
    findView('jy_chuzheng_form')?.close()
    await open({ ...others, big_zhonglei: '猪', deliver_type: '铁路' })
    await expect.element(number).toHaveValue('')
    await number.fill('5101009996')
    await button('出证').click()
    await button('是').click()
    await isClosed()
    expect(await sent()).toMatchObject({ huozhu: '0', cz_sign: '0', hege_type: '动物B类', deliver_type: '铁路' })

    // With another one beside it, its signature is given anew.
    await restartClient()
    await open(poultry, {})
    await expect.element(dialog).toHaveTextContent('出证编号：5101009997')
    await button('是').click()
    await expect.element(number).toHaveValue('5101009997')
    await expect.element(signed).not.toBeInTheDocument()
  })

  test('a draft sends no issuing point that is no longer offered, and no class that its declaration has lost', async () => {
    await withLittleAsked()
    updateSettings('SbMode', 1)
    await open({ is_shengnei: 0 })
    await number.fill('5101009995')
    await pick('出证点', '青山乡检疫申报点')
    await restartClient()
    await breakServer({ path: '/api/Base/GetCzPointList', body: '[{"value":"other","text":"外县检疫申报点"}]' })
    await open({ is_shengnei: -1 })
    await button('是').click()
    await expect.element(number).toHaveValue('5101009995')
    await isStopped('出证点不允许为空')
    await pick('出证点', '外县检疫申报点')
    await button('出证').click()
    await button('是').click()
    await isClosed()
    expect(await sent()).toMatchObject({ cz_point: 'other', hege_type: '动物A类' })
  })

  test('a certificate that was sent in vain gets the class that its declaration has by now', async () => {
    await withLittleAsked()
    await open({ is_shengnei: 0 })
    await number.fill('5101009995')
    network.change(false)
    await button('出证').click()
    await button('是').click()
    await isTold('已保存在手机上')
    network.change(true)
    await restartClient()
    await open({ is_shengnei: -1 })
    await button('是').click()
    await expect.element(number).toHaveValue('5101009995')
    await expect.element(page.getByLabelText('合格证分类')).toHaveValue('动物A类')
  })

  test('an unsent certificate is kept for its official, whoever uses the phone meanwhile', async () => {
    await withLittleAsked()
    const resumes = page.getByText('是否继续编辑？')
    const openAs = async (account: string) => {
      findView('jy_chuzheng_form')?.close()
      await logIn(account)
      await open({})
    }
    await open({})
    await number.fill('5101009994')
    await openAs('gly')
    await expect.element(number).toHaveValue('')
    expect(resumes.query()).toBeNull()
    await number.fill('5101009993')
    for (const [account, theirs] of [
      ['mnt', '5101009994'],
      ['gly', '5101009993'],
    ] as const) {
      await openAs(account)
      await button('是').click()
      await expect.element(number).toHaveValue(theirs)
    }
  })

  test('where the way of pigs is fixed, it is chosen; a number may have to be scanned', async () => {
    await withLittleAsked()
    settings.edition = 'SIRKO'
    updateSettings('TJD_MINLMT', 2)
    updateSettings('CERT_SCAN', 1)
    updateState('eid', 0)
    await open({ big_zhonglei: '猪', is_shengnei: -1, daoda: `${settings.passageProvince},某市 某场` })
    expect(page.getByText('数量是否待定').query()).toBeNull()
    await page.getByPlaceholder('点击扫描合格证').click()
    await typeCode('https://example.org/farm-01')
    await isTold('未查询到该检疫合格证！')
    await typeCode('6901234567892')
    await isTold('无法识别此检疫合格证！')
    await typeCode('https://example.org/5101009996')

    const choose = async (field: string, ...names: string[]) => {
      await page.getByText(field).click()
      for (const name of names) await listed.getByRole('button', { name }).click()
      await page.getByRole('button', { name: '确定（已选' }).click()
    }
    await choose('点击选择公路检查站', '白水桥检查站', '青河东检查站')
    await button('删除白水桥检查站').click()
    await button('确认删除').click()
    await isStopped('途径公路检查站最少必须选择2个')
    await choose('点击选择公路检查站', '县城南检查站')
    await isStopped('途径指定通道必须选择一个')
    await choose('点击选择指定通道', '临江北指定通道')
    await button('出证').click()
    await button('是').click()
    await isClosed()
    expect(await sent()).toMatchObject({
      cert_no: '5101009996',
      tjd: 'checkpoint-01,checkpoint-02',
      zdtd: 'passage-02',
    })
  })
})

test('of two certificates that were sent in vain each stays where it is, also when one was put aside before', async () => {
  const form = await readyFor('pages/jy_chuzheng_form')
  const certificate = page.getByLabelText('出证编号')
  const waiting = (number: string) => page.getByRole('button', { name: number })

  async function failFor(extras: object, number: string): Promise<void> {
    const view = await openView('pages/jy_chuzheng_form', { extras })
    await fillForm({ 出证编号: number })
    network.change(false)
    await sendForm()
    network.change(true)
    view?.close()
  }
  const [first, next] = [await extrasOf(form), await extrasOf({ extras: form.next })] as [object, object]
  await failFor(first, '5101007001')
  const anew = await openView('pages/jy_chuzheng_form', { extras: first })
  await button('否').click()
  await expect.element(certificate).toHaveValue('')
  anew?.close()
  await failFor(next, '5101007002')

  await openView('pages/unsent_records')
  await waiting('5101007001').click()
  await expect.element(certificate).toHaveValue('5101007001')
  await button('返回').last().click()
  await waiting('5101007002').click()
  await expect.element(certificate).toHaveValue('5101007002')
  await sendForm()
  await expect.element(waiting('5101007002')).not.toBeInTheDocument()
  await waiting('5101007001').click()
  await expect.element(certificate).toHaveValue('5101007001')
})

test('a certificate that waits stays for its declarations when one of them is certified with others', async () => {
  const form = await readyFor('pages/jy_chuzheng_form')
  const [one, other] = [await extrasOf(form), await extrasOf({ extras: form.next })] as { data: Rows }[]
  const both = { data: [...(one?.data ?? []), ...(other?.data ?? [])] }
  const chosen = { '5101007001': one, '5101007002': both, '5101007003': one }
  for (const [number, extras] of Object.entries(chosen)) {
    const view = await openView('pages/jy_chuzheng_form', { extras })
    if (number === '5101007003') await button('否').click()
    await fillForm({ 出证编号: number })
    network.change(false)
    expect((await sendForm()).join()).toContain('已保存在手机上')
    network.change(true)
    view?.close()
  }
  for (const [number, extras] of Object.entries(chosen)) {
    const list = await openView('pages/unsent_records')
    await page.getByRole('button', { name: number }).click()
    await vi.waitFor(() => expect(findView('jy_chuzheng_form')?.extras).toMatchObject(extras ?? {}))
    findView('jy_chuzheng_form')?.close()
    list?.close()
  }
})
