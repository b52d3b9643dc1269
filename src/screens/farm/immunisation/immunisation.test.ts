import { beforeEach, expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { today } from '#blocks/dates'
import { findView, network, openView } from '#platform'
import { app, ask, LOGGED_OUT } from '#requests'
import { answerNow, arrivalAt, arrived, breakServer, lastSent, restartClient } from '#tests/client'
import { enterAsFarmer, field, scanVaccine, send, tableRow } from '#tests/steps/farmForm'
import { block, button, dialog, dismiss, isHeldUpBy, pick, readPart, sees } from '#tests/user'

const ADD = '/api/Kestrav/PostAddImmune'
const BILL = '/api/SyStock/SaveWithPicH'
const SN = '810010010000000000000007'
const SECOND = '810010010000000000000008'
const OTHER = '810010030000000000000001'

async function fill(): Promise<void> {
  await openView('pages/mianyi_form_detail', { extras: { data_id: '' } })
  await pick('圈舍号', '1号舍 (存栏86头/只)')
  await field('免疫日龄：').fill('60')
  await field('免疫剂量：').fill('0.5')
  await field('疫苗名称：').fill('疫苗')
}

beforeEach(enterAsFarmer)

test('kinds of animal that fail late close no form of a farm whose kind is known', async () => {
  await breakServer({ path: '/api/Base/GetAnmtypeList', status: 502, delay: 500 })
  await openView('pages/mianyi_form_detail')
  await field('生产厂家：').fill('安宁生物制品厂')
  await new Promise(resolve => setTimeout(resolve, 1000))
  expect(dialog.query()).toBeNull()
})

test('a failed bill is repeated alone, and the saved record cannot be changed meanwhile', async () => {
  await breakServer({ path: BILL, body: '{"result":0,"message":"库房盘点中"}', times: 1 })
  await fill()
  await scanVaccine('123')
  await expect.element(page.getByText('未查询到该追溯码的信息！')).toBeVisible()
  await scanVaccine(`${SN}999`)
  await expect.element(field('生产厂家：')).toHaveValue('安宁生物制品厂')
  await send()
  await dismiss('库房盘点中')
  expect(document.querySelector('[placeholder="批次号"]')?.closest('[inert]')).toBeTruthy()
  await send()
  await expect.poll(() => findView('mianyi_form_detail')).toBeUndefined()

  expect(await arrived(ADD)).toHaveLength(1)
  expect(await arrivalAt(ADD)).toContain(
    `immune_pguid=0 cunlan_num=860 colony_guid=farm-01-pen-1 date=${today()} immune_num=86 immune_order=1 ` +
      'immune_day_age=60 immune_type=0 immune_name=猪瘟活疫苗（脾淋源） immune_unit=毫升 immune_amount=0.5 immune_method=肌肉注射',
  )
  const [first, again] = (await arrived(BILL)).map(({ values }) => Object.fromEntries(values))
  expect(again).toEqual(first)
  expect(JSON.parse(again?.headerData ?? '')).toMatchObject({
    InType: 'C107',
    QsNo: '1号舍',
    QsType: '生产区',
    ClQty: '860',
  })
  expect(JSON.parse(again?.detailData ?? '')).toMatchObject([{ GoodNo: '81001001', InQty: 1, TM: [{ SN }] }])
  expect(await ask(app.GetPurchaseItem, ['疫苗'])).toMatchObject([{ stock_left: 914 }])
})

const billed = async (): Promise<unknown[]> =>
  JSON.parse((await lastSent(BILL)).detailData ?? '').flatMap(({ TM }: { TM: { SN: string }[] }) =>
    TM.map(({ SN }) => SN),
  )

async function deletePackage(number: string): Promise<void> {
  await button(`删除${number}`).click()
  await button('确认删除').click()
}

const vaccine = (): unknown[] =>
  ['疫苗名称：', '生产厂家：', '批次号：'].map(label => (field(label).element() as HTMLInputElement).value)

test('the bill is what was scanned and not taken back, and the newest package tells the vaccine', async () => {
  await fill()
  await scanVaccine(SN)
  await expect.poll(vaccine).toEqual(['猪瘟活疫苗（脾淋源）', '安宁生物制品厂', expect.stringMatching(/^\d{8}$/)])
  const told = vaccine()
  await scanVaccine(SN)
  await sees('该追溯码已扫描！')
  await scanVaccine(SECOND)
  await expect.element(button(`删除${SECOND}`)).toBeVisible()
  expect(vaccine()).toEqual(told)

  await scanVaccine(OTHER)
  await expect.poll(vaccine).toContain('临江生物药业')
  await deletePackage(OTHER)
  await expect.poll(vaccine).toEqual(told)
  // Who puts the name right changes nothing else, and is left alone.
  await field('疫苗名称：').fill('猪瘟活疫苗')
  await deletePackage(SECOND)
  expect(vaccine()).toEqual(['猪瘟活疫苗', ...told.slice(1)])
  await send()
  await expect.poll(() => findView('mianyi_form_detail')).toBeUndefined()
  expect(await billed()).toEqual([SN])
})

test('a record that comes back keeps its number, whatever its pen holds now, and another pen brings its own', async () => {
  await fill()
  network.change(false)
  await send()
  await button('继续本单').click()
  network.change(true)
  await restartClient()
  const pen = { colony_guid: 'farm-01-pen-1', colony_name: '1号舍', colony_area: '生产区', cunlan_num: 85 }
  const another = { ...pen, colony_guid: 'another', colony_name: '另舍', cunlan_num: 90 }
  const answerPens = (pens: object[], held = false) =>
    breakServer({ path: '/api/Kestrav/GetListColony', body: JSON.stringify(pens), held, times: 1 })
  await answerPens([pen, another])
  await openView('pages/mianyi_form_detail')
  await button('是').click()
  await expect.element(field('圈舍号')).toHaveValue('1号舍 (存栏85头/只)')
  await expect.element(field('免疫数量：')).toHaveValue('86')
  // It can be sent, though one has died since.
  await button('提交').click()
  await expect.element(page.getByText('确认提交当前表单吗？')).toBeVisible()
  await button('否').click()
  // The number of a pen that is gone isn't that of the next one.
  findView('mianyi_form_detail')?.close()
  await answerPens([another], true)
  await openView('pages/mianyi_form_detail')
  await button('是').click()
  await expect.element(field('疫苗名称：')).toHaveValue('疫苗')
  await answerNow()
  await pick('圈舍号', '另舍 (存栏90头/只)')
  await expect.element(field('免疫数量：')).toHaveValue('90')
  // The next record takes the only pen by itself, and its number, too.
  network.change(false)
  await send()
  await button('另建一单').click()
  await expect.element(field('疫苗名称：')).toHaveValue('')
  await expect.element(field('免疫数量：')).toHaveValue('90')
})

test('who has lost the answer to a record can say that it is stored, and sends only the bill', async () => {
  await breakServer({ path: ADD, cut: 'reply', times: 1 })
  await fill()
  await scanVaccine(SN)
  await send()
  await dismiss('记录可能已经保存')
  await button('提交').click()
  await button('查看免疫记录').click()
  await expect.element(tableRow('2号舍 口蹄疫O型灭活疫苗 首免')).toBeVisible()
  // That is the same form, and no second one for his record.
  await button('新增免疫').click()
  await button('提交').click()
  await button('已保存，只发送出库单').click()
  await expect.poll(() => findView('mianyi_form_detail')).toBeUndefined()
  expect(await arrived(ADD)).toHaveLength(1)
  expect(await billed()).toEqual([SN])
})

test('so can whoever was cut off while his record was on its way', async () => {
  await breakServer({ path: ADD, held: true })
  await fill()
  await send()
  // The phone writes the record first, and only then it goes out.
  await expect.poll(() => arrived(ADD)).toHaveLength(1)
  await restartClient()
  await dismiss('客户端中断')
  await openView('pages/mianyi_form_detail')
  await button('是').click()
  await dismiss('记录可能已经保存')
  await button('提交').click()
  await expect.element(button('已保存，只发送出库单')).toBeVisible()
  // Here the client before the restart still waits for it.
  await answerNow()
})

test('whose bill was stored without an answer is told so, and may give it up', async () => {
  await breakServer({ path: BILL, cut: 'reply', times: 1 })
  await fill()
  await scanVaccine(SN)
  await send()
  await dismiss('记录可能已经保存')
  await send()
  await dismiss(`追溯码${SN}已出库！`)
  await button('返回').click()
  await openView('pages/mianyi_form_detail')
  await button('否').click()
  await expect.element(field('圈舍号')).toHaveValue('')
  await expect.element(page.getByText('疫苗出库单未确认提交成功。')).not.toBeInTheDocument()
  expect(await arrived(ADD)).toHaveLength(1)
})

test('a refused bill gets the package that it lacked, and waits for whoever has left it', async () => {
  await breakServer({ path: BILL, body: '{"result":0,"message":"请先扫描疫苗追溯码"}', times: 1 })
  await fill()
  await scanVaccine(OTHER)
  await expect.element(field('疫苗名称：')).toHaveValue('高致病性猪蓝耳病活疫苗')
  await field('疫苗名称：').fill('疫苗')
  await send()
  await dismiss('请先扫描疫苗追溯码')
  await expect.element(button('扫追溯码')).toBeInViewport()
  await scanVaccine(SN)
  await deletePackage(OTHER)
  await button('返回').click()
  await restartClient()
  // Meanwhile the animals have left their pen.
  const pen = { colony_guid: 'farm-01-pen-1', colony_name: '1号舍', colony_area: '生产区', cunlan_num: 0 }
  const pens = [pen, { ...pen, colony_guid: 'another', colony_name: '另舍', cunlan_num: 90 }]
  await breakServer({ path: '/api/Kestrav/GetListColony', body: JSON.stringify(pens) })
  await openView('pages/mianyi_form_detail')
  await button('是').click()
  await sees('疫苗出库单未确认提交成功。')
  await send()
  await expect.poll(() => findView('mianyi_form_detail')).toBeUndefined()
  expect(await arrivalAt(ADD)).toContain('immune_name=疫苗 ')
  expect(await arrived(ADD)).toHaveLength(1)
  expect(await billed()).toEqual([SN])
  expect(JSON.parse((await lastSent(BILL)).headerData ?? '')).toMatchObject({ QsNo: '1号舍', QsType: '生产区' })
})

test('a bill that is still owed goes out from a farm that has become empty', async () => {
  await breakServer({ path: BILL, body: '{"result":0,"message":"库房盘点中"}', times: 1 })
  await fill()
  await send()
  await dismiss('库房盘点中')
  await button('返回').click()
  const pen = { colony_guid: 'farm-01-pen-1', colony_name: '1号舍', colony_area: '生产区', cunlan_num: 0 }
  await breakServer({ path: '/api/Kestrav/GetListColony', body: JSON.stringify([pen]) })
  await openView('pages/mianyi_form_detail')
  await button('是').click()
  await dismiss('没有有存栏的圈舍')
  await send()
  await expect.poll(() => findView('mianyi_form_detail')).toBeUndefined()
  expect(await arrived(ADD)).toHaveLength(1)
  expect(await arrived(BILL)).toHaveLength(2)
})

test('count, age and dose are checked, and a pen brings its number, and a picked name its maker or none', async () => {
  await fill()
  await field('免疫数量：').fill('50')
  await pick('圈舍号', '2号舍 (存栏344头/只)')
  await expect.element(field('免疫数量：')).toHaveValue('344')
  // It is put right while it is typed, so that nobody sends a number that he hasn't seen.
  await field('免疫数量：').fill('345')
  await sees('免疫数量不能大于已选存栏(笼)量')
  await expect.element(field('免疫数量：')).toHaveValue('344')
  await field('免疫日龄：').fill('')
  await isHeldUpBy('免疫日龄 不允许为空')
  await field('免疫日龄：').fill('60')
  await field('免疫剂量：').fill('1.')
  await isHeldUpBy('请输入有效的整数或小数')

  await field('生产厂家：').fill('甲厂')
  await button('常用疫苗').click()
  await block('我的记录').getByText('猪口蹄疫O型灭活疫苗').click()
  await expect.element(field('生产厂家：')).toHaveValue('中原生物制品厂')
  await button('常用疫苗').click()
  await block('系统记录').getByText('小反刍兽疫活疫苗').click()
  await expect.element(field('生产厂家：')).toHaveValue('')
})

test.for([
  ['50', '50'],
  ['900', '86'],
] as const)(
  'the only pen is chosen when the pens come, and of %s that were typed by then leaves %s',
  async ([typed, left]) => {
    const pen = { colony_guid: 'farm-01-pen-1', colony_name: '1号舍', colony_area: '生产区', cunlan_num: 86 }
    await breakServer({ path: '/api/Kestrav/GetListColony', body: JSON.stringify([pen]), delay: 1000 })
    await openView('pages/mianyi_form_detail')
    await field('免疫数量：').fill(typed)
    await expect.element(field('圈舍号')).toHaveValue('1号舍 (存栏86头/只)')
    await expect.element(field('免疫数量：')).toHaveValue(left)
  },
)

test('a number that was entered before the pens could be had comes back, and the only pen leaves it', async () => {
  const PENS = '/api/Kestrav/GetListColony'
  await breakServer({ path: PENS, status: 500, times: 2 })
  await openView('pages/mianyi_form_detail')
  await button('确定').click()
  await field('免疫数量：').fill('30')
  await field('疫苗名称：').fill('疫苗')
  await button('提交').click()
  await button('继续本单').click()
  findView('mianyi_form_detail')?.close()
  const pen = { colony_guid: 'farm-01-pen-1', colony_name: '1号舍', colony_area: '生产区', cunlan_num: 86 }
  await breakServer({ path: PENS, body: JSON.stringify([pen]) })
  await openView('pages/mianyi_form_detail')
  await expect.element(field('圈舍号')).toHaveValue('1号舍 (存栏86头/只)')
  await button('是').click()
  await expect.element(field('疫苗名称：')).toHaveValue('疫苗')
  await expect.element(field('圈舍号')).toHaveValue('1号舍 (存栏86头/只)')
  await expect.element(field('免疫数量：')).toHaveValue('30')
})

test('a later stage keeps pen and vaccine, also when the pens come last', async () => {
  await breakServer({ path: '/api/Kestrav/GetListColony', held: true, times: 1 })
  await breakServer({ path: '/api/Kestrav/getModelImmunehead', status: 500, times: 1 })
  await openView('pages/fangyi_navs')
  await page.getByRole('button', { name: '后续免疫' }).click()
  await tableRow('2号舍 口蹄疫O型灭活疫苗 首免').click()
  await button('录入下一期').click()
  await button('确定').click()
  await button('重新加载').click()
  await field('免疫日龄：').fill('60')
  await answerNow()
  await expect.element(field('圈舍号')).toHaveValue('2号舍 (存栏344头/只)')
  for (const locked of [field('圈舍号'), field('疫苗名称：'), button('扫追溯码')])
    await expect.element(locked).toBeDisabled()
  expect(await readPart('免疫记录')).toMatchObject({ '免疫期次：': '首免', '批次号：': 'A2301' })
  await field('免疫剂量：').fill('2')
  // There is one next stage, so a record that was sent in vain leaves no room for another one.
  network.change(false)
  await send()
  await button('确定').click()
  network.change(true)
  await send()
  await expect.element(tableRow('2号舍 口蹄疫O型灭活疫苗 二免 344')).toBeVisible()
  await tableRow('2号舍 口蹄疫O型灭活疫苗 首免').click()
  await expect.element(page.getByLabelText('记录详情')).toHaveTextContent('A2301')
  expect(await arrivalAt(BILL)).toContain('detailData=[]')
})

test('a later stage that comes back stays at the pen that its user has named, whatever the former one holds now', async () => {
  const answerPens = (left: number) => {
    const pens = Object.entries({ 1: 86, 2: left }).map(([no, cunlan_num]) => ({
      colony_guid: `farm-01-pen-${no}`,
      colony_name: `${no}号舍`,
      cunlan_num,
    }))
    return breakServer({ path: '/api/Kestrav/GetListColony', body: JSON.stringify(pens), times: 1 })
  }
  const open = () => openView('pages/mianyi_form_detail', { extras: { data_id: 'farm-01-immune' } })
  await answerPens(0)
  await open()
  await expect.element(field('圈舍号')).toHaveValue('1号舍 (存栏86头/只)')
  await field('免疫数量：').fill('50')
  await field('免疫日龄：').fill('60')
  await field('免疫剂量：').fill('0.5')
  network.change(false)
  await send()
  await button('确定').click()
  network.change(true)
  await restartClient()
  await answerPens(20)
  await open()
  await button('是').click()
  await expect.element(field('免疫剂量：')).toHaveValue('0.5')
  await expect.element(field('圈舍号')).toHaveValue('1号舍 (存栏86头/只)')
  await expect.element(field('免疫数量：')).toHaveValue('50')
})

test('after a whole pen was moved, the next stage names the pen where its animals are, also of a vaccine without a name', async () => {
  const head = { next_immune_order: 2, colony_name: '2号舍', colony_area: '保育区', immune_name: '0', list: [] }
  await breakServer({ path: '/api/Kestrav/getModelImmunehead', body: JSON.stringify(head) })

  const moved = { colony_guid: 'farm-01-pen-2', colony_name: '2号舍', colony_area: '保育区', cunlan_num: 0 }
  // Another zone may have a pen of the same name.
  const pens = Object.entries({ 1: '1号舍', 3: '2号舍' }).map(([no, colony_name]) => ({
    colony_guid: `farm-01-pen-${no}`,
    colony_name,
    colony_area: '育肥区',
    cunlan_num: 86,
  }))
  await breakServer({ path: '/api/Kestrav/GetListColony', body: JSON.stringify([moved, ...pens]) })
  await openView('pages/mianyi_form_detail', { extras: { data_id: 'farm-01-immune' } })
  await pick('圈舍号', '1号舍 (存栏86头/只)')
  await field('免疫日龄：').fill('60')
  await field('免疫剂量：').fill('2')
  await send()
  await expect.poll(() => findView('mianyi_form_detail')).toBeUndefined()
  expect(await arrivalAt(ADD)).toContain('colony_guid=farm-01-pen-1 ')
})

test.for([
  [{ path: ADD, status: 500, body: 'down' }, '请求失败！'],
  [{ path: ADD, body: '{"status":9}' }, LOGGED_OUT],
] as const)('after %j no bill is sent', async ([fault, told]) => {
  await breakServer(fault)
  await fill()
  await send()
  await dismiss(told)
  if (told === LOGGED_OUT) await expect.element(button('登录')).toBeVisible()
  expect(await arrived(BILL)).toEqual([])
})

test.for([
  ['{"result":-9,"message":"无效"}', LOGGED_OUT],
  ['{"result":2}', '请求失败！'],
  ['<html>', '请求'],
] as const)('a bill that is answered with %s does not finish the form', async ([body, told]) => {
  await breakServer({ path: BILL, body })
  await fill()
  await send()
  await expect.element(page.getByRole('alertdialog')).toHaveTextContent(told)
  expect(findView('mianyi_form_detail')).toBeDefined()
})

test('where the server tells an immunisation in one row, its sheet tells the stages before, too', async () => {
  const first = {
    immune_order: 1,
    immune_order_name: '首免',
    date: '2026-01-05',
    immune_name: '口蹄疫苗',
    batch_no: 'A2301',
    immune_amount: 2,
  }
  const latest = { ...first, immune_order: 2, immune_order_name: '二免', date: '2026-02-05', batch_no: 'B7' }
  const reply = { data: [{ ...latest, immune_pguid: 'head', list: [first, latest] }], PageCount: 1 }
  await breakServer({ path: '/api/Kestrav/GetListImmunehead', body: JSON.stringify(reply) })
  await openView('pages/mianyi_tab_table')
  await tableRow('口蹄疫苗 二免').click()
  const sheet = page.getByLabelText('记录详情')
  await expect.element(sheet).toBeVisible()
  expect(sheet.element().textContent?.match(/A2301|B7/g)).toEqual(['B7', 'A2301'])
})
