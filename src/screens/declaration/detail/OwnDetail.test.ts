import { beforeEach, expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { call, findView, openView, storage } from '#platform'
import { type app, getState, updateSettings } from '#requests'
import { arrivalAt, arrived, breakServer, logIn, startClient } from '#tests/client'
import { button, listed, readPart } from '#tests/user'

const DETAIL = '/api/Kestrav/GetShenbaoInfoDetail'

beforeEach(async () => {
  await startClient()
  await logIn('met')
})

const part = (title: string) => page.getByRole('region', { name: title })

const open = (data_id: string, data_title?: string) =>
  openView('pages/jy_shenbao_form_detail2', { extras: { data_id, data_title } })

/** Opens a declaration that the server tells in this way. */
async function openAs(told: Partial<app.Declaration>): Promise<void> {
  const record = { shenbao_guid: 'one', audit_state: 4, cp_name: '青山牛场', ...told }
  await breakServer({ path: DETAIL, times: 1, body: JSON.stringify(record) })
  await open('one')
  await expect.element(page.getByText('青山牛场')).toBeVisible()
}

test('an issued declaration tells everything that happened to it', async () => {
  await open('shenbao-49')
  await expect.element(part('检疫申报资料')).toBeVisible()
  expect(await readPart('检疫申报资料')).toMatchObject({
    申报数量: expect.stringMatching(/^\d+ 头$/),
    检测单位: expect.any(String),
  })
  expect(await readPart('受理结果资料')).toMatchObject({ 受理人: '刘官医', 受理材料: '养殖档案、免疫记录' })
  expect(await readPart('检疫检查资料')).toMatchObject({
    是否符合检疫规定: '是',
    检测项目: '(1) 荧光PCR，非洲猪瘟，合格',
  })
  expect(await readPart('审核结果资料')).toMatchObject({ 审核结果: '审核通过' })
  expect(await readPart('检疫出证资料')).toMatchObject({ 出证状态: '已出证', 出证编号: '5101002049' })
  await expect.element(page.getByRole('contentinfo')).not.toBeInTheDocument()

  await part('检疫申报资料').getByRole('button', { name: '查看照片1' }).first().click()
  await expect.element(page.getByText(/^1 \/ \d+$/)).toBeVisible()
})

test.for<[string, Partial<app.Declaration>, string, Record<string, string | undefined>]>([
  [
    'what is undecided',
    { deliver_toolno: 0, shenqing_cnt: 0, huozhu: '' },
    '检疫申报资料',
    { 运载车牌: '待定', 申报数量: '待定', 货主: '待定', 来源: '-', 备案证号: undefined },
  ],
  ['a number in words', { sb_info: '公猪3头', shenqing_cnt: 3 }, '检疫申报资料', { 申报数量: '公猪3头' }],
  [
    'fewer animals than declared',
    { res_detail: 1, pass_num: 8, shenqing_cnt: 10, cp_type_name_abb: '猪', shenbao_unit: '头', cz_town: '青山乡' },
    '检疫检查资料',
    { 符合检疫合格数量: '猪8头（少于申报数量）', 出证地点: '青山乡', 备注: undefined },
  ],
  [
    'a failed inspection',
    { audit_state: -4, res_detail: 0, handle_obj_cnt: 0, audit_reason: '发热', cz_town: '青山乡' },
    '检疫检查资料',
    { 法定检疫对象数量: '0', 一般处理: '-', 备注: '发热', 符合检疫合格数量: undefined, 出证地点: undefined },
  ],
  [
    'a refused certificate',
    { audit_state: -2, cz_note: '车辆未备案', hege_no: '1' },
    '检疫出证资料',
    { 出证状态: '不予出证', 出证备注: '车辆未备案', 出证编号: undefined },
  ],
])('%s', async ([, told, title, lines]) => {
  updateSettings('CZAREA', 1)
  await openAs(told)
  const found = await readPart(title)
  for (const [label, text] of Object.entries(lines)) expect(found[label], label).toBe(text)
})

test.for<[string, Partial<app.Declaration>, string[]]>([
  [
    'breeding animals need one more paper',
    { yongtu: '种用' },
    ['1. 是否建立养殖档案：', '7. 是否有《种畜禽生产经营许可证》：'],
  ],
  [
    'other answers than the six are left out',
    { yongtu: '饲养' },
    ['1. 是否建立养殖档案：', '6. 是否使用未经批准的兽药：'],
  ],
  [
    'the questions that were really asked come first',
    { material: ['证照齐全', '无疫情'] },
    ['1. 证照齐全：', '2. 无疫情：'],
  ],
])('%s', async ([, told, [first, last]]) => {
  await openAs({ inspect_check_items: '1,0,1,1,1,0,1', ...told })
  const labels = Object.keys(await readPart('检疫检查资料')).filter(label => /^\d/.test(label))
  expect([labels[0], labels.at(-1)]).toEqual([first, last])
  await expect.element(part('检疫检查资料').getByRole('radio', { name: '是' }).first()).toBeChecked()
})

test('what no official has handled yet can be declared invalid, and the lists hear of it', async () => {
  await openView('pages/common-main', {
    extras: { title: '申报修改', list_page: 'jy_shenbao_list_sub', data_title: 'met_shenbaoEdit' },
  })
  await listed.getByRole('button').first().click()
  await button('操作').click()
  await button('无效').click()
  await button('否').click()
  await button('操作').click()
  await button('无效').click()
  await button('是').click()
  await expect.element(page.getByText('无效成功！')).toBeVisible()
  expect(await arrivalAt('/api/Kestrav/GetInvalidShenbaoInfo')).toContain('shenbao_guid=shenbao-1')
  expect(findView('jy_shenbao_form_detail2')).toBeUndefined()
  await expect.poll(() => arrived('/api/Kestrav/GetShenbaoInfoList_1_2_4')).toHaveLength(2)
})

test('a declaration that has been deleted meanwhile is not shown as an empty one', async () => {
  await open('deleted', 'met_shenbaoEdit')
  await expect.element(page.getByText('记录不存在或已删除')).toBeVisible()
  await expect.element(part('基本信息')).not.toBeInTheDocument()
})

test('a refused deletion leaves the declaration on the screen', async () => {
  await breakServer({ path: '/api/Shenbao/GetDelShenbaoInfo', body: '{"status":-1,"msg":"已受理，不能删除"}' })
  await open('shenbao-1', 'met_shenbaoEdit')
  await button('操作').click()
  await button('删除').click()
  await button('是').click()
  await expect.element(page.getByText('已受理，不能删除')).toBeVisible()
  await button('确定').click()
  await expect.element(button('操作')).toBeVisible()
})

test('a farmer changes a declaration, sees it at once, and keeps the unsent one', async () => {
  const draft = `$jysbform${getState().userid}`
  storage.set(draft, '{"remark":"未上传"}')
  await open('shenbao-1', 'met_shenbaoEdit')
  await button('操作').click()
  await button('修改').click()
  await page.getByPlaceholder('备注').fill('改为夜间启运')
  await button('提交').click()
  await expect.element(page.getByText('启运时间 不允许为空')).toBeVisible()
  await button('确定').click()
  await page.getByPlaceholder('启运时间').click()
  await button('确认').click()
  await button('提交').click()
  await button('是').click()
  await expect.element(page.getByText('申报表单上传成功！')).toBeVisible()
  await expect
    .poll(() => readPart('检疫申报资料'))
    .toMatchObject({ 备注: '改为夜间启运', 到达地点: '青林省,安宁市,青河县 青河县定点屠宰场' })
  const [sent] = await arrived('/api/Kestrav/PostAddShenbaoInfo_v173')
  expect(Object.fromEntries(sent?.values ?? [])).toMatchObject({ shenbao_guid: 'shenbao-1', del_file_ids: '0' })
  expect(storage.get(draft)).toContain('未上传')
})

test('a detail that did not come is asked for again, and what may be done follows the state', async () => {
  await breakServer({ path: DETAIL, times: 1, status: 500 })
  await open('shenbao-1', 'met_shenbaoEdit')
  await button('确定').click()
  await button('重新加载').click()
  await expect.element(button('操作')).toBeVisible()
  await breakServer({ path: DETAIL, times: 1, body: '{"shenbao_guid":"shenbao-1","audit_state":4,"cp_name":"改名后"}' })
  await call('jy_shenbao_form_detail2', 'get_form_detail')
  await expect.element(page.getByText('改名后')).toBeVisible()
  await expect.element(button('操作')).not.toBeInTheDocument()
})

test('states that come as texts are read as the numbers are', async () => {
  const told = (fields: object) => ({
    path: DETAIL,
    times: 1,
    body: JSON.stringify({ shenbao_guid: 'one', ...fields }),
  })
  await breakServer(told({ audit_state: '5' }), told({ audit_state: '2', cz_res: '1', hege_no: '5100000001' }))
  await open('one', 'met_shenbaoEdit')
  await expect.element(button('操作')).toBeVisible()
  call('jy_shenbao_form_detail2', 'get_form_detail')
  expect(await readPart('检疫出证资料')).toMatchObject({ 出证状态: '已出证', 出证编号: '5100000001' })
})

test('signatures are among the pictures that show in full size', async () => {
  await openAs({
    shouli_username: '李监督',
    jdysign: '/drawn/sign.svg',
    audit_state: 0,
    auth_letter: [{ file_guid: 'letter', file_id: 91, file_path: '/drawn/letter.svg' }],
  })
  await readPart('检疫申报资料')
  await readPart('受理结果资料')
  await button('查看签名').click()
  await expect.element(page.getByText('2 / 2')).toBeVisible()
})
