import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { today } from '#blocks/dates'
import { android, back, findView, openView } from '#platform'
import { type app, updateState } from '#requests'
import { answerNow, arrivalAt, arrived, breakServer, logIn, startClient } from '#tests/client'
import { block, button, readPart, sign } from '#tests/user'

const ACCEPT = '/api/Shenbao/PostShouliShenbaoInfo'
const AUDIT = '/api/Shenbao/PostAuditShenbaoInfo'

beforeEach(async () => {
  await startClient()
  await logIn('mnt')
})

async function open(shenbao_guid: string, data_title = ''): Promise<void> {
  await openView('pages/jy_shenbao_form_detail', { extras: { shenbao_guid, data_title, czid: '3' } })
  await expect.element(block('检疫申报资料')).toBeVisible()
}

/** Opens a declaration that the server tells in this way. */
async function openAs(told: Partial<app.Declaration>, mode?: string): Promise<void> {
  const body = JSON.stringify({ shenbao_guid: 'shenbao-1', ...told })
  await breakServer({ path: '/api/Shenbao/GetShenbaoInfoDetail', times: 1, body })
  await open('shenbao-1', mode)
}

const closed = () => vi.waitFor(() => expect(findView('jy_shenbao_form_detail')).toBeUndefined())
const texts = (selector: string) =>
  [...document.querySelectorAll(`.view:last-of-type ${selector}`)].map(({ textContent }) => textContent).filter(Boolean)

/** Taps twice before anything can be drawn in between. */
function tapTwice(name: string): void {
  const tapped = button(name).element() as HTMLElement
  tapped.click()
  tapped.click()
}

test('the pictures of the animals show also where nothing was asked about them', async () => {
  const inspect_photos = [94, 95].map(file_id => ({ file_id, file_guid: String(file_id), file_path: '/drawn/one.svg' }))
  await openAs({ audit_state: 4, inspect_check_list: [], inspect_photos })
  const lines = await readPart('检疫检查资料')
  expect(Object.keys(lines)).toEqual(expect.arrayContaining(['群体照片', '个体照片']))
})

test('the list from which the user comes, and the state, say what can be done', async () => {
  for (const [mode, audit_state, rolecode, offered] of [
    ['', 5, '', []],
    ['to_shouli', 5, '', ['受理不通过', '受理通过']],
    ['to_shouli', 0, '', []],
    ['met_shenbaoEdit', 0, 'XZZR', ['修改', '删除']],
    ['to_jianyi', 0, 'JJR', []],
    ['to_chuzheng', 4, '', ['撤回', '打印检疫申报回执单']],
    ['a_audit', 44, '', ['审核通过']],
    ['shenbao_audit', 44, '', ['审核通过']],
  ] as const) {
    updateState('rolecode', rolecode)
    await openAs({ audit_state }, mode)
    expect(texts(':is(.page-bar, .page-footer) button'), `${mode} ${audit_state}`).toEqual(offered)
    findView('jy_shenbao_form_detail')?.close()
  }
})

test('a refused acceptance leaves the form, and a double tap accepts once', async () => {
  await breakServer({ path: ACCEPT, times: 1, body: JSON.stringify({ status: -1, msg: '失败', result: '已被受理' }) })
  await open('shenbao-1', 'to_shouli')
  await page.getByLabelText('备注').fill('免疫记录')
  await button('受理通过').click()
  await expect.element(page.getByText('已被受理')).toBeVisible()
  await button('确定').click()
  tapTwice('受理通过')
  await closed()
  expect(await arrived(ACCEPT)).toHaveLength(2)
  expect(await arrivalAt(ACCEPT)).toContain(
    `res=1 check_date=${today()} remark= shenbao_guid=shenbao-1 with_files=免疫记录 expect_check_area=养殖场`,
  )
  await button('确定').click()
  await open('shenbao-1')
  expect(await readPart('受理结果资料')).toMatchObject({ 计划检疫时间: today(), 备注: '免疫记录' })
})

test('no inspection is planned for a day that has passed since it was chosen', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-05-12T20:00') })
  onTestFinished(() => void vi.useRealTimers())
  await open('shenbao-1', 'to_shouli')
  await page.getByLabelText('计划检疫时间').click()
  await page.getByText('13', { exact: true }).click()
  await button('确认').click()
  await expect.element(page.getByLabelText('计划检疫时间')).toHaveValue('2026-05-13')
  vi.setSystemTime(new Date('2026-05-14T08:00'))
  await button('受理通过').click()
  await expect.element(page.getByText('计划检疫时间不能早于今天')).toBeVisible()
  expect(await arrived(ACCEPT)).toEqual([])
  for (const day of ['2026-05-14', '2026-05-16']) {
    vi.setSystemTime(new Date(`${day}T08:00`))
    await page.getByLabelText('计划检疫时间').click()
    await button('确认').click()
    await expect.element(page.getByLabelText('计划检疫时间')).toHaveValue(day)
  }
})

test('an audit needs its signature, forgets the reason of a refusal, and is sent once', async () => {
  await open('shenbao-44', 'a_audit')
  await button('审核通过').click()
  await expect.element(page.getByText('请审核人签字！')).toBeVisible()
  await page.getByRole('radio', { name: '审核不通过' }).click()
  await page.getByPlaceholder('请填写原因').fill('照片不清')
  await page.getByRole('radio', { name: '审核通过' }).click()
  await sign()
  await expect.element(button('审核通过')).toBeVisible()
  tapTwice('审核通过')
  await closed()
  expect(await arrived(AUDIT)).toHaveLength(1)
  expect(await arrivalAt(AUDIT)).toMatch(
    /audit_res=1 audit_reason= sign=data:\S+ sign_lon=[\d.]+ sign_lat=[\d.]+ sign_time=2/,
  )
  await open('shenbao-44')
  expect(await readPart('A证审核结果资料')).toMatchObject({ 审核结果: '审核通过', 审核人: '刘官医' })
  await expect.element(button('打印检疫申报回执单')).toBeVisible()
})

test('whoever turns back while his audit is on its way stays until he has read what became of it', async () => {
  await breakServer({ path: AUDIT, times: 1, held: true, body: '{"status":-1,"msg":"已被退回"}' })
  await open('shenbao-44', 'a_audit')
  await sign()
  await button('审核通过').click()
  await arrivalAt(AUDIT)
  back()
  await answerNow()
  await expect.element(page.getByText('已被退回')).toBeVisible()
})

test('a declaration is declared invalid also while the inspection below it lacks its lists', async () => {
  updateState('rolecode', 'XZZR')
  await breakServer({ path: '/api/Kestrav/GetOption', times: 2, status: 500 })
  await open('shenbao-25', 'to_jianyi')
  await button('确定').click()
  await button('无效').click()
  await expect.element(page.getByText('确认无效此检疫申报吗？')).toBeVisible()
})

test('a deletion that the server refuses can be tried again', async () => {
  await breakServer({ path: '/api/Shenbao/GetDelShenbaoInfo', times: 1, body: '{"status":-1,"msg":"不能删除"}' })
  await open('shenbao-1', 'met_shenbaoEdit')
  await button('删除').click()
  await button('是').click()
  await expect.element(page.getByText('不能删除')).toBeVisible()
  await button('确定').click()
  await button('删除').click()
  await button('是').click()
  await closed()
})

test('what is undecided reads so, and a failed inspection lies open in its list', async () => {
  const lab_check_list = [{ id: 7, check_name: '口蹄疫', check_way: '荧光PCR', check_res: 0 }]
  await openAs(
    {
      audit_state: -4,
      deliver_toolno: 0,
      shenqing_cnt: 0,
      daoda: ' ',
      des_guid: '0',
      res_detail: 0,
      lab_check: 1,
      lab_check_list,
    },
    'tuihui',
  )
  await expect.element(page.getByText('(1) 口蹄疫，荧光PCR，不合格')).toBeVisible()
  expect(await readPart('检疫检查资料')).not.toHaveProperty('符合检疫合格数量')
  const pending = { 货主: '待定', 运载车牌: '待定', 申报数量: '待定', 到达地点: '待定' }
  expect(await readPart('检疫申报资料')).toMatchObject(pending)
  expect(document.querySelector('header .row-what')?.textContent).toContain('待定')
  expect(button('待定').query()).toBeNull()
})

test('a certified declaration leads on to its vehicle, farm and the records of its way', async () => {
  await open('declaration-5101001234')
  for (const title of ['行程资料', '公路检查站检查资料', '屠宰进场资料', '屠宰厂猪瘟自检资料']) {
    await expect.element(block(title)).toBeVisible()
  }
  expect(await readPart('检疫出证资料')).toMatchObject({ 出证编号: '5101001234', 途径指定通道: '青河东指定通道' })
  const { 养殖户: farm = '' } = await readPart('检疫申报资料')
  await button('青A12345').click()
  await expect.poll(() => findView('clba_detail_main')?.extras).toMatchObject({ truck_guid: 'truck-01' })
  findView('clba_detail_main')?.close()
  await button(farm).click()
  await expect
    .poll(() => findView('cp_detail_info')?.extras)
    .toMatchObject({ data_id: 'farm-01', czid: '3', shenbao_guid: 'declaration-5101001234', start: 'click' })
})

test('the receipt goes to the printing app; a browser says that it cannot print', async () => {
  await open('shenbao-34', 'to_chuzheng')
  await button('打印检疫申报回执单').click()
  await expect.element(page.getByText(/这里无法打印/)).toBeVisible()
  await button('确定').click()

  vi.spyOn(android, 'installed').mockResolvedValue(true)
  const talk = vi.spyOn(android, 'talk').mockResolvedValue('200')
  await button('打印检疫申报回执单').click()
  await expect.element(page.getByText('打印成功')).toBeVisible()
  expect(talk.mock.calls[0]?.[1]).toMatch(
    /^<title>检疫申报回执单<\/title>\r\n<qrcode>SB\d+<.*检疫人：刘官医\r\n协检员签名：\r\n<imageurl>http.*<\/imageurl>(\r\n){7}<END>\n$/s,
  )
})
