/*
 * Opens the tracing screen in a browser against a test server and reads what a user would see.
 * Helpers open the screen, wait for the loading sign to go, and collect panel titles and checked
 * answers. Some tests delay, break or replace the server's reply for a path before the screen asks
 * for it; others rely on the records behind known numbers.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { files, findView, openView, runtime } from '#platform'
import { arrived, breakServer, logIn, startClient } from '#tests/client'
import { block, button, readPart } from '#tests/user'

const SLAUGHTERED = '5101001234'
const ON_THE_ROAD = '5101001235'
const DECLARATION = '/api/Truck/GetShenbaoInfoDetailByCno'
const ENTRY = '/api/Truck/GetModelJinchangByJyzh'

beforeEach(async () => {
  await startClient()
  await logIn('mnt')
})

const trace = (quarantine_no?: string) => openView('pages/jy_hegezheng_detail', { extras: { quarantine_no } })
/**
 * Titles are read at a single moment, so tests wait here first; otherwise panels still on their
 * way would be missed.
 */
const hasLoaded = () => expect.element(page.getByText('正在加载...')).not.toBeInTheDocument()
const parts = () =>
  page
    .getByRole('region')
    .elements()
    .map(({ ariaLabel }) => ariaLabel)
/**
 * Only checked options count, so a question without an answer adds nothing to the list.
 */
const answersIn = (part: string) =>
  block(part)
    .getByRole('radio', { checked: true })
    .elements()
    .map(({ textContent }) => textContent)

async function search(number: string): Promise<void> {
  await page.getByPlaceholder('输入合格证查询').fill(number)
  await button('查询').click()
}

test('a number leads to every station of its animals, and to their reports', async () => {
  // The phone's viewer is replaced, and the file that it would have opened is read further down.
  const opened = vi.spyOn(runtime, 'openFile').mockResolvedValue(true)
  await trace(SLAUGHTERED)
  await hasLoaded()
  expect(page.getByPlaceholder('输入合格证查询').query()).toBeNull()
  expect(parts().join(' ')).toBe(
    '检疫申报资料 受理结果资料 检疫检查资料 检疫出证资料 行程资料 公路检查站检查资料 屠宰厂猪瘟自检资料 屠宰进场资料',
  )
  expect(await readPart('检疫检查资料')).toMatchObject({
    是否检查合格: '是',
    符合检疫合格数量: '猪60头（少于申报数量）',
  })
  expect(await readPart('屠宰进场资料')).toMatchObject({ 状态: '已准宰', 合格数量: '59 头', 审核备注: '无' })
  expect(await readPart('屠宰厂猪瘟自检资料')).toMatchObject({ 采样类型: '血液(混合样)', 抽检数量: '3份' })
  // Groups without pictures leave nothing behind.
  await expect.element(block('屠宰厂猪瘟自检资料')).toHaveTextContent(/检测报告临床照片检验员签字$/)

  await block('屠宰厂猪瘟自检资料').getByRole('button', { name: '检测报告' }).click()
  await vi.waitFor(() => expect(opened).toHaveBeenCalledOnce())
  expect(await (await files.read(opened.mock.calls[0]?.[0] ?? ''))?.text()).toMatch(/^%PDF/)

  // Unfolds the panel first, as the track button is inside it.
  await button('行程资料').click()
  await button('查看轨迹').click()
  await vi.waitFor(() =>
    expect(findView('clba_map_track_router')?.extras).toMatchObject({
      truck_no: '青A12345',
      detail: expect.stringContaining('"stz_num"'),
    }),
  )
})

test("a certificate's number leads to its trip", async () => {
  await trace(ON_THE_ROAD)
  await readPart('检疫出证资料')
  await button(ON_THE_ROAD).click()
  await expect.element(page.getByRole('heading', { name: '行程详情' })).toBeVisible()
  await expect.element(page.getByText('运输中').last()).toBeVisible()
})

test('a trip to no slaughterhouse has its destination as text', async () => {
  // A `des_guid` of '0' must not turn the destination into a link.
  const trip = { stz_num: 'XC1', deliver_to: '江北区 东街 1号', des_guid: '0' }
  await breakServer({ path: '/api/Truck/GetTaizhangDetail', body: JSON.stringify(trip) })
  await openView('pages/clba_xingcheng_detail', { extras: { stz_guid: 'trip-01' } })
  await expect.element(page.getByText(trip.deliver_to).first()).toBeVisible()
  expect(button(trip.deliver_to).query()).toBeNull()
})

test('a wrong number is told and not asked for', async () => {
  await trace()
  // The first has 5 digits and the second 12, both wrong lengths; the third has 10 characters, but
  // one is the letter O.
  for (const number of ['51010', '510100123412', '51010O1234']) {
    await search(number)
    await expect.element(page.getByText('出证编号必须为10位或11位或18位')).toBeVisible()
    await button('确定').click()
  }
  // The message alone wouldn't prove that the request was held back.
  expect(await arrived(DECLARATION)).toEqual([])
})

test('nothing of an earlier number stays, whether its reply is late or that for the next one fails', async () => {
  await trace()
  // Each delay hits one request, that of the first number, so its replies arrive after those of
  // the second.
  await breakServer({ path: ENTRY, times: 1, delay: 1500 }, { path: DECLARATION, times: 1, delay: 1500 })
  await search(SLAUGHTERED)
  await search(ON_THE_ROAD)
  await hasLoaded()
  expect(await readPart('检疫出证资料')).toMatchObject({ 出证编号: ON_THE_ROAD })
  // The entry panel would stand after the trip, so a late reply for the first number would show up
  // here.
  expect(parts().at(-1)).toBe('行程资料')

  await breakServer({ path: DECLARATION, times: 1, status: 500 })
  await search(SLAUGHTERED)
  await expect.element(page.getByText('请求失败！')).toBeVisible()
  await hasLoaded()
  // The declaration's panels from the earlier number are gone, while the four linked records come
  // without that request.
  expect(parts()).toEqual(['行程资料', '公路检查站检查资料', '屠宰厂猪瘟自检资料', '屠宰进场资料'])
})

test('a station that fails to come says so and is asked for again, and an unknown number is told', async () => {
  await breakServer({ path: '/api/Truck/GetListGLFYByJyzh', times: 1, status: 500 })
  await trace()
  await search(SLAUGHTERED)
  await block('公路检查站检查资料').getByRole('button', { name: '加载失败，点击重新加载' }).click()
  await expect.element(block('公路检查站检查资料').getByRole('button', { name: '公路检查站检查资料' })).toBeVisible()
  await search('5101999999')
  await expect.element(page.getByText('未查询到记录')).toBeVisible()
  // Comparing the whole text shows that no panel of the previous search remains.
  expect(page.getByRole('main').element().textContent).toBe('未查询到记录')
})

// The lines are a partial match, the answers a full one in order, so one answer too many fails as
// well.
test.each([
  [ON_THE_ROAD, { 结束时间: '-' }, []],
  ['5101001236', { 偏移距离: '3.46 km （异常）', 申述说明: '国道施工，绕行至北门卸车' }, ['无']],
  ['5101001237', { 运输状态: '已结束' }, ['无', '审核不通过', '申诉通过']],
  ['5101001238', { 偏移距离: '未知', 审核人: '马管理' }, ['无', '同意取消']],
])('the trip of %s shows as much as has happened', async (number, lines, answers) => {
  await trace(number)
  expect(await readPart('行程资料')).toMatchObject(lines)
  expect(answersIn('行程资料')).toEqual(answers)
})

// The first five values answer the questions by position, and the rest is free text that keeps its
// comma: 无,异常. With 0,0 the other three answers fall back to 符合, 无 and 否. In the third case the
// material brings its own question.
test.each([
  [{ inspect_check_items: '1,0,1,0,1,无,异常' }, ['是', '不符合', '符合', '无', '是'], { 其他项目检查: '无,异常' }],
  [{ inspect_check_items: '0,0' }, ['否', '不符合', '符合', '无', '否'], { 其他项目检查: '' }],
  [{ inspect_check_items: '0', material: ['是否用泔水饲喂'] }, ['否'], { '1. 是否用泔水饲喂：': '是否' }],
])('the answers of %j stand under their own questions', async (fields, answers, lines) => {
  await breakServer({ path: DECLARATION, body: JSON.stringify({ shenbao_guid: 'a', audit_state: '4', ...fields }) })
  // A number from the extras isn't checked, so this one gets through, and the declaration's reply
  // is fixed anyway.
  await trace('abc')
  await button('检疫检查资料').click()
  expect(await readPart('查验材料与疫情调查')).toMatchObject(lines)
  expect(answersIn('查验材料与疫情调查')).toEqual(answers)
  expect(parts()).not.toContain('检疫出证资料')
})
