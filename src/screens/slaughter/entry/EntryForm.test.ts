import { beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import {
  type Answers,
  addRoutes,
  call,
  callIn,
  findView,
  http,
  network,
  openView,
  runtime,
  storage,
  type View,
} from '#platform'
import { getState, setState, type tzapp } from '#requests'
import { answerNow, arrived, breakServer, logIn, restartClient, setSwitches, startClient } from '#tests/client'
import { completeEntry, field, sayYes } from '#tests/steps/slaughterEntry'
import { block, button, confirmed, dismiss, isHeldUpBy, listed, pick, sees, sign, takePhoto } from '#tests/user'
import { offerEmergency } from './sending'

const SEND = '/api/TZJinchang/PostJinchang115'
const DRAFTS = '$tuzai_dataJinChang'
const [ENTERED, ON_THE_ROAD, WAITING] = ['5101001234', '5101001235', '5101002052']

const told = (text: string) => expect.element(page.getByText(text)).toBeVisible()
const lastSent = async () => Object.fromEntries((await arrived(SEND)).at(-1)?.values ?? [])

async function openForm(account = 'tz', switches: tzapp.AreaSettings = {}): Promise<void> {
  await setSwitches(switches)
  await logIn(account)
  await openView('tzpages/jinchang_form')
}

async function lookUp(number: string, way = '检索'): Promise<void> {
  await field('检疫证号').fill(number)
  await button(way).click()
}

beforeEach(startClient)

test('who is nothing at the plant is sent away', async () => {
  await openForm('mnt')
  await told('您没有操作权限！')
  await button('知道了').click()
  await expect.poll(() => findView('jinchang_form')).toBeUndefined()
})

test('while the forms that follow from an entry are missing, the user reads that they stay open', async () => {
  const close = vi.fn()
  void offerEmergency({ open: vi.fn(), close }, 'emergency-1;disposal-1')
  await dismiss('进厂登记已保存，急宰申请尚待完善。')
  await dismiss('进厂登记已保存，无害化申请尚待完善。')
  await expect.poll(() => close.mock.calls.length).toBe(1)
})

test('a waiting batch enters once, with what follows from its counts', async () => {
  const form = () => import('../../plain/Plain')
  addRoutes({ 'tzpages/jzsq_form': form, 'tzpages/whhcl_form': form })
  await logIn('tz')
  await openView('tzpages/daijinchang_list_main')
  await page.getByRole('searchbox').fill(WAITING)
  await listed.getByRole('button', { name: WAITING }).click()
  await confirmed('确认到达')
  await expect.element(button('确认到达')).not.toBeInTheDocument()
  await button('进厂登记').click()
  await field('合格数量').fill('2')
  await pick('不合格处理方式', '化制')
  await field('急宰数量').fill('3')
  await told('急宰数量 应小于等于 合格数量！')
  await field('急宰数量').fill('1')
  await completeEntry()
  await confirmed('提交')
  await told('进厂有急宰数量，需要完善急宰申请表单？')
  await button('是').click()
  await expect
    .poll(() => findView('jzsq_form')?.extras)
    .toMatchObject({ jizai_id: expect.stringMatching(/^emergency-[^;]+$/) })

  const [sent] = await arrived(SEND)
  expect(sent?.values.map(([name]) => name).join(' ')).toBe(
    'userid token cp_guid instore_guid fzzw_guid owner origin_from quarantine_no quarantine_amount amount_remark ' +
      'photo_config_ids photo_config_ids_sh lanwei_id lanwei_no amount qualified_num jizai_num clilic_condition ' +
      'ear_tag_no_status is_ernoqi is_quntijk quarantine_huishou unqualified_process_method instore_price farm_name_fit ' +
      'arrive_time_fit anm_fit is_arrive jdy_sign_base64 jdy_sign_time jdy_sign_lon jdy_sign_lat upload_photo_count ' +
      'del_file_ids is_confirm from_id',
  )
  expect(await lastSent()).toMatchObject({
    instore_guid: '0',
    from_id: WAITING,
    photo_config_ids_sh: '1010',
  })
  expect(sent?.files.map(({ key }) => key).join()).toMatch(
    /^@4@\d{14}\w{4}@[\d.|]+@camera@,@1@\w{18}@[\d.|]+@gallery@$/,
  )

  await button('返回').click()
  await expect.element(button('提交')).toBeDisabled()
  await field('当天收购价').fill('9')
  call('jinchang_form', 'NoTXJizaiForm')
  await told('进厂有不合格数量，需要完善无害化申请表单？')
  await button('否').click()
  await told('共 0 批次')
  expect(storage.get(DRAFTS)).toBe('{}')
})

test('a search tells what is wrong with a number, and the batch that it finds goes in under no other one', async () => {
  const dial = vi.spyOn(runtime, 'dial').mockImplementation(() => {})
  await openForm('tz', { CONFIG_JCFZZW: 3 })
  await lookUp('5101000000')
  await told('未检索到相应值！')
  await lookUp(ON_THE_ROAD)
  await told('当前检疫证号有行程未结束，不允许进厂!请联系')
  await button('拨打').click()
  expect(dial).toHaveBeenCalledWith(expect.stringMatching(/^\d{11}$/))

  await lookUp(ENTERED)
  await told('151010000000001-060')
  await completeEntry()
  await confirmed('提交')
  await told('该检疫证号已登记进厂！')
  expect(await lastSent()).toMatchObject({ from_id: ENTERED })
  await button('查看详情').click()
  await told('共 1 单')
  await button('返回').click()

  await field('检疫证号').fill(ON_THE_ROAD)
  await expect.element(field('合格数量')).toHaveValue('60')
  await confirmed('提交')
  await told('当前检疫证号有行程未结束，不允许进厂！请联系车师傅')
  await button('知道了').click()

  await field('检疫证号').fill('5101000000123456789')
  await told('检疫证号应是10位、11位或18位数字')
  await button('确定').click()
  await expect.element(field('检疫证号')).toHaveValue('510100000012345678')
  await expect.element(page.getByText('耳标号')).not.toBeInTheDocument()
  await confirmed('提交')
  await told('未查询到该检疫合格证！')
  expect(await lastSent()).toMatchObject({ quarantine_no: '510100000012345678', from_id: '0' })
})

test('a search that fails changes nothing, neither in a stored entry nor in a new one', async () => {
  await setSwitches({ CONFIG_JCFZZW: 3 })
  await logIn('multi2')
  await breakServer(
    { path: '/api/TZJinchang/GetModel', body: '{"_owner":"张三","_CONFIG_JCFZZW":3,"_quarantine_no":"5101001234"}' },
    { path: '/api/QOV/GetJYInfoByJYZHOrCPH', status: 500 },
  )
  const stored = await openView('tzpages/jinchang_form', { extras: { instore_id: 'entry-02' } })
  await expect.element(field('货主姓名')).toHaveValue('张三')
  await field('货主姓名').fill('李四')
  await button('检索').click()
  await button('知道了').click()
  await expect.element(field('货主姓名')).toHaveValue('李四')
  stored?.close()

  await openView('tzpages/jinchang_form')
  await sign()
  await lookUp(ENTERED)
  await button('知道了').click()
  await expect.element(field('检疫证号')).toHaveValue(ENTERED)
  await expect.element(page.getByAltText('官方兽医签名：已签')).toBeVisible()
})

test('a scanned certificate fills the form, and one that cannot be read leaves it as it is', async () => {
  await openForm()
  await button('扫描检疫证').click()
  await expect.poll(() => findView('barcode_scan')).toBeDefined()
  findView('barcode_scan')?.close()
  const scanned = (code: string) => callIn(findView('jinchang_form') as View<object, Answers>, 'scaned', code)
  await scanned(`https://example.org/${ENTERED}`)
  await breakServer({ path: '/api/Shenbao/GetWebRecognizeResult', status: 500 })
  scanned(`https://example.org/${WAITING}`)
  await told('失败失败！')
  await button('知道了').click()
  await breakServer({ path: '/api/TZBase/GetDWZInfo', body: '{"status":1,"jianyi_info":{"hege_no":""}}' })
  await button('按证号解析').click()
  await told('请求失败！')
  await expect.element(field('检疫证号')).toHaveValue(ENTERED)
  await expect.element(field('合格数量')).toHaveValue('60')
})

test('a certificate that is read fills in its counts, and what is counted then goes out', async () => {
  await openForm()
  await field('实际数量').fill('6')
  await lookUp(ENTERED, '按证号解析')
  await expect.element(field('实际数量')).toHaveValue('60')
  await field('实际数量').fill('58')
  await field('合格数量').fill('57')
  await field('数量备注').fill('途中死亡')
  await pick('不合格处理方式', '化制')
  // A thumb wipes the figure out before it types the right one.
  await field('实际数量').fill('')
  await field('实际数量').fill('60')
  await completeEntry()
  await confirmed('提交')
  await expect.poll(lastSent).toMatchObject({
    quarantine_amount: '60',
    amount: '60',
    qualified_num: '57',
    amount_remark: '途中死亡',
    unqualified_process_method: '化制',
  })
})

test('an owner from the list brings the origin of his pigs, whatever stood there', async () => {
  await openForm()
  await field('生猪来源').fill('青山乡三组')
  await button('选择货主').click()
  const owner = page.getByRole('button', { name: /（.+）/ }).first()
  const [, name = '', origin = ''] = /(.+)（(.+)）/.exec(owner.element().textContent ?? '') ?? []
  await owner.click()
  await expect.element(field('货主姓名')).toHaveValue(name)
  await expect.element(field('生猪来源')).toHaveValue(origin)
})

test('ear tags that come late are not shown beside another number', async () => {
  await openForm()
  await breakServer(
    { path: '/api/TZBase/GetErnoByDWNo', delay: 400, times: 1 },
    { path: '/api/TZBase/GetDWZInfo', delay: 800 },
  )
  await field('检疫证号').fill(ENTERED)
  await lookUp('5101000000', '按证号解析')
  await told('未查询到该检疫合格证！')
  expect(page.getByText('耳标号').query()).toBeNull()
})

test('typing before the photo items have come costs the draft no photo, and the lists are those of last time', async () => {
  await openForm()
  await takePhoto('动物检疫证照片')
  await restartClient()
  await breakServer({ path: '/api/base/GetTZPhotosConfig', held: true, times: 1 })
  await openView('tzpages/jinchang_form')
  await field('货主姓名').fill('李四')
  await expect.element(button('提交')).toBeDisabled()
  await expect.poll(() => storage.get(DRAFTS)).toContain('李四')

  await restartClient()
  await breakServer({ path: '/api/TZBase/GetLanwei', status: 500 })
  await openView('tzpages/jinchang_form')
  await expect.element(page.getByRole('button', { name: '查看照片1' })).toBeVisible()
  await expect.element(field('货主姓名')).toHaveValue('李四')
  await expect.element(page.getByRole('checkbox', { name: '隔离栏' })).toBeVisible()
})

test('on a slow network the lists come when they can, and nothing waits for them', async () => {
  await breakServer({ path: '/api/TZBase/GetLanwei', held: true, times: 1 })
  await openForm()
  await expect.element(button('提交')).toBeEnabled()
  await answerNow()
  await expect.element(page.getByRole('checkbox', { name: '隔离栏' })).toBeVisible()
})

test('a list that did not come is asked for again by whoever taps its field, and who taps in vain is told', async () => {
  const [pens, states] = ['/api/TZBase/GetLanwei', '/api/TZBase/GetLCQK']
  await breakServer({ path: pens, status: 500, times: 1 }, { path: states, status: 500, times: 2 })
  await openForm()
  await button('加载失败，点击重新加载').click()
  await expect.element(page.getByRole('checkbox', { name: '隔离栏' })).toBeVisible()
  await page.getByLabelText('临床情况').click()
  await dismiss('请求失败！')
  await pick('临床情况', '健康')

  await breakServer({ path: pens, body: '[]' })
  await restartClient()
  await openView('tzpages/jinchang_form')
  await told('暂无栏位')
})

test('a pen that the plant has removed since a draft was begun goes out of it', async () => {
  await openForm()
  for (const name of ['隔离栏', 'A1']) await page.getByRole('checkbox', { name }).click()
  await expect.poll(() => storage.get(DRAFTS)).toMatch(/"lanwei_no":"[^"]+,[^"]+"/)
  await restartClient()
  await breakServer({ path: '/api/TZBase/GetLanwei', body: '[{"value":"pen-A1","text":"A1"}]' })
  await openView('tzpages/jinchang_form')
  await lookUp(WAITING, '按证号解析')
  await completeEntry()
  await confirmed('提交')
  await expect.poll(lastSent).toMatchObject({ lanwei_id: 'pen-A1', lanwei_no: 'A1' })
})

test('an entry whose certificate is registered already stays in its form, where its number can be put right', async () => {
  await openForm('tz', { CONFIG_JCFZZW: 3 })
  await lookUp(ENTERED)
  await completeEntry()
  await confirmed('提交')
  await told('该检疫证号已登记进厂！')
  await button('知道了').click()
  await lookUp(WAITING)
  await confirmed('提交')
  await told('表单提交成功')
  expect(await lastSent()).toMatchObject({ quarantine_no: WAITING, from_id: WAITING, upload_photo_count: '2' })
})

test('of two entries that were sent in vain each is found in the list', async () => {
  await openForm('tz', { CONFIG_JCFZZW: 3 })
  for (const number of [ENTERED, WAITING]) {
    await lookUp(number)
    await completeEntry()
    network.change(false)
    await confirmed('提交')
    await sees('已保存在手机上')
    await button(number === WAITING ? '继续本单' : '另建一单').click()
    network.change(true)
  }
  await button('返回').click()
  await openView('pages/unsent_records')
  await expect.element(page.getByRole('button', { name: WAITING })).toBeVisible()
  await page.getByRole('button', { name: ENTERED }).click()
  await expect.element(field('检疫证号')).toHaveValue(ENTERED)
})

test('each batch has a draft of its own, which comes back without a question', async () => {
  const price = field('当天收购价')
  await logIn('tz')
  for (const [batch, before, now] of [
    [undefined, '', '7.7'],
    [8, '', '8.1'],
    [9, '', '9.2'],
    [8, '8.1', '8.3'],
    [undefined, '7.7', '7.7'],
    [8, '8.3', '8.3'],
  ] as const) {
    const view = await openView('tzpages/jinchang_form', { extras: { param_fromid: batch } })
    await expect.element(price).toHaveValue(before)
    await price.fill(now)
    view?.close()
  }
})

test('a draft comes back unsigned: its signature is for one certificate, and another one may be scanned now', async () => {
  await openForm()
  await lookUp(ENTERED, '按证号解析')
  await completeEntry()
  await expect.poll(() => storage.get(DRAFTS)).toContain('"photos":[{')
  await restartClient()
  await openView('tzpages/jinchang_form')
  await lookUp(WAITING, '按证号解析')
  await expect.element(field('检疫数量')).not.toHaveValue('60')
  await isHeldUpBy('* 品管员签名 不能为空')
})

test('a batch whose certificate number is put right is still that batch, and nobody asks about it before it goes out', async () => {
  await setSwitches({ CONFIG_JCFZZW: 3 })
  await logIn('tz')
  const batch = { param_fromid: ENTERED, param_quarantineno: ENTERED, param_anm_owner: '张三' }
  await openView('tzpages/jinchang_form', { extras: batch })
  // Another one, which was searched for by mistake, leaves no trace.
  for (const number of ['5101002050', ENTERED]) {
    await lookUp(number)
    await expect.poll(() => storage.get(DRAFTS)).toContain(`"from_id":"${number}"`)
  }
  await expect.element(field('合格数量')).toHaveValue('60')
  await completeEntry()
  await field('检疫证号').fill(WAITING)
  await confirmed('提交')
  await expect.poll(lastSent).toMatchObject({ quarantine_no: WAITING, from_id: ENTERED, qualified_num: '60' })
  expect(await arrived('/api/TZJinchang/GetModelDai')).toEqual([])
})

test('an entry does not begin where the server says nothing of its photos', async () => {
  await breakServer({ path: '/api/base/GetTZPhotosConfig', body: '""' })
  await openForm()
  await told('请求失败！')
  await button('知道了').click()
  await expect.poll(() => findView('jinchang_form')).toBeUndefined()
})

test('an operator takes the number from a self-test, and finishes without a warning', async () => {
  await setSwitches({ CONFIG_JCFZZW: 1 })
  await logIn('multi2')
  setState({ ...getState(), tuzai_plant_reltype: 10 })
  await openView('tzpages/jinchang_form')
  await button('选择自检记录').click()
  await listed.getByRole('button', { name: '检疫证号' }).first().click()
  await sayYes('检疫证是否回收')
  await completeEntry()
  await button('完成').click()
  await told('确认提交当前表单吗？')
  await button('是').click()
  await told('表单提交成功')
  const sent = await lastSent()
  expect(sent).toMatchObject({ is_confirm: '1', fzzw_guid: `self-test-${sent.quarantine_no}` })
})

test('how an entry arrived is told to whoever audits it, and asked of nobody who changes it', async () => {
  const { send } = http
  const told: Partial<tzapp.Entry> = { _anm_fit: 0, _is_arrive: null }
  vi.spyOn(http, 'send').mockImplementation(async request => {
    const answer = await send(request)
    if ('reply' in answer && request.address.endsWith('GetModel')) Object.assign(answer.reply as tzapp.Entry, told)
    return answer
  })
  await logIn('tz')
  await openView('tzpages/jingchang_form_detail', { extras: { instore_id: 'entry-02' } })
  const answers = () => page.getByText('进厂信息').query()?.nextElementSibling?.textContent
  await expect.poll(answers).toContain('证物是否相符否是否到达目的地-')
  await button('修改').click()
  await sign()
  expect(page.getByText('落地确认').query()).toBeNull()
  await confirmed('提交')
  await expect.poll(lastSent).toMatchObject({ farm_name_fit: '1', anm_fit: '0', is_arrive: '0' })
})

test('the veterinarian changes and audits a stored entry, and takes the audit back', async () => {
  await logIn('multi2')
  storage.set(DRAFTS, '{"user-multi2_":{"owner":"草稿"}}')
  await openView('tzpages/jingchang_form_detail', { extras: { instore_id: 'entry-02' } })
  await button('修改或审核').click()
  await sayYes('检疫证是否回收')
  await block('车辆照片').getByRole('button', { name: '删除' }).click()
  await button('是').click()
  await sign()
  await button('完成且审核').click()
  await told('您确定完成且审核吗？审核后将不允许再更改进厂信息！')
  await button('是').click()
  await button('撤销审核').click()
  await button('是').click()
  await told('待审核')
  expect(await lastSent()).toMatchObject({
    instore_guid: 'entry-02',
    lanwei_no: 'A3',
    is_confirm: '1',
    del_file_ids: expect.stringMatching(/^'[\da-f]+-2'$/),
  })
  expect(storage.get(DRAFTS)).toContain('草稿')
})

test('a self-test that is chosen again brings what it tells, whatever stood there', async () => {
  await openForm('tz', { CONFIG_JCFZZW: 1 })
  const choose = async () => {
    await button('选择自检记录').click()
    await listed.getByRole('button', { name: '检疫证号' }).first().click()
  }
  await choose()
  await expect.element(field('货主姓名')).not.toHaveValue('')
  const owner = (field('货主姓名').element() as HTMLInputElement).value
  await field('货主姓名').fill('别人')
  await choose()
  await expect.element(field('货主姓名')).toHaveValue(owner)
})
