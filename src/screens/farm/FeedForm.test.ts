import { beforeEach, expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { today } from '#blocks/dates'
import { findView, openView } from '#platform'
import { updateState } from '#requests'
import { answerNow, arrivalAt, breakServer, lastSent, startClient } from '#tests/client'
import { field, send } from '#tests/steps/farmForm'
import { addPhoto, button, dismiss, enter, isHeldUpBy, pick } from '#tests/user'

const ADD = '/api/Kestrav/PostAddFoodfeed'
const emptyStoreOnce = () => breakServer({ path: '/api/Kestrav/GetPurchaseItem', body: '[]', times: 1 })

async function add(amount: string, refusal?: string): Promise<void> {
  await field('用量').fill(amount)
  await button('添加').click()
  if (refusal) await dismiss(refusal)
}

async function tickPens(name: string): Promise<void> {
  await field('圈舍号').click()
  await page.getByRole('checkbox', { name }).click()
  await button('确定').click()
}

beforeEach(async () => {
  await startClient()
  await enter('met')
})

test('feed is taken from the store, never more than it holds, and stands in its table', async () => {
  await page.getByText('养殖档案').click()
  await page.getByText('饲料、饲料添加剂录入').click()
  await tickPens('全部圈舍')
  await expect.element(page.getByText('生产区,保育区,育肥区')).toBeVisible()
  await isHeldUpBy('请添加饲料添加剂信息！')
  await pick('名称', '玉米 (库存500公斤)')
  await add('0', '用量请输入有效的整数或小数')
  await add('0.0', '用量不能为0')
  await add('500.5', '用量不能大于库存量500')
  await add('499.9')
  await add('10')
  await add('1', '该饲料、添加剂已录入过，不允许重复！')
  await button('删除育肥猪配合饲料').click()
  await field('用量').fill('0')
  await send()

  expect(await arrivalAt(ADD)).toContain(
    `food_guid=0 colony_guid=farm-01-pen-1,farm-01-pen-2,farm-01-pen-3 date=${today()} date_end=0 ` +
      'feeds_json=[{"food_name":"玉米","buy_id":"farm-01-buy-2","food_unit":"公斤","feed_num":"499.9"}] del_file_ids=0 ',
  )
  await expect.element(page.getByRole('button', { name: /单\s*投入/ })).toHaveTextContent('3单投入')
  await openView('pages/siliao_tab_table')
  await expect.element(page.getByText('玉米 499.9公斤')).toBeVisible()
  await openView('pages/slTjjgl_form')
  await pick('名称', '玉米 (库存0.1公斤)')
})

test('without a store feed is named freely, also for a period, and the server explains the fields', async () => {
  updateState('FARMSTOCK', 0)
  await openView('pages/slTjjgl_form')
  await expect.element(field('单位')).toHaveValue('公斤')
  await expect.poll(() => document.querySelectorAll('.van-field__left-icon').length).toBe(2)
  document.querySelector<HTMLElement>('.van-field__left-icon')?.click()
  await dismiss('请选择已在投入品中登记的饲料')
  await add('9000', '名称 不允许为空')
  await field('名称').fill('青草')
  await add('9000')
  await add('1', '该饲料、添加剂已录入过，不允许重复！')
  await isHeldUpBy('圈舍号 不允许为空')
  await tickPens('2号舍')
  await field('名称').fill('干草')
  await add('20')
  await page.getByRole('radio', { name: '时间段' }).click()
  await field('结束日期：').click()
  await page.getByText(String(new Date().getFullYear() - 1), { exact: true }).click()
  await button('确认').click()
  await isHeldUpBy('结束日期必须大于开始日期')
  // Another period begins with today.
  await page.getByRole('radio', { name: '单日' }).click()
  await page.getByRole('radio', { name: '时间段' }).click()
  await send()
  expect(await arrivalAt(ADD)).toContain(
    `date_end=${today()} feeds_json=[{"food_name":"青草","food_unit":"公斤","feed_num":"9000"},` +
      '{"food_name":"干草","food_unit":"公斤","feed_num":"20"}] ',
  )
})

test('what goes out is the list, and an amount that is not in it yet holds the form up', async () => {
  const feeds = ['公斤', '袋'].map(unit => ({ buy_id: unit, goods_name: unit, goods_unit: unit, stock_left: 90 }))
  await breakServer({ path: '/api/Kestrav/GetPurchaseItem', body: JSON.stringify(feeds) })
  await openView('pages/slTjjgl_form')
  await tickPens('2号舍')
  await add('30')
  await field('用量').fill('9')
  await pick('名称', '袋 (库存90袋)')
  await isHeldUpBy('用量已填写但尚未添加，请先添加，或将用量改为0！')
  await button('添加').click()
  await field('用量').fill('5')
  await isHeldUpBy('用量已填写但尚未添加，请先添加，或将用量改为0！')
  await field('用量').fill('')
  await send()
  await expect.poll(async () => (await lastSent(ADD)).feeds_json).toMatch(/^[^}]*"30"},[^}]*"袋","feed_num":"9"}]$/)
})

test('with an empty store the farmer turns back, or buys feed and finds it offered', async () => {
  await emptyStoreOnce()
  await openView('pages/slTjjgl_form')
  await page.getByRole('alertdialog').getByText('返回').click()
  await expect.poll(() => findView('slTjjgl_form')).toBeUndefined()

  await breakServer({ path: '/api/Kestrav/GetPurchaseItem', body: '[]', held: true, times: 1 })
  await openView('pages/slTjjgl_form')
  await tickPens('2号舍')
  await answerNow()
  await button('立即采购').click()
  await expect.element(field('类别')).toHaveValue('商品饲料')
  await page.getByPlaceholder('名称').fill('乳猪料')
  await field('数量').fill('8')
  await addPhoto()
  await send()
  await expect.poll(() => findView('caigou_form')).toBeUndefined()
  await expect.element(field('名称')).toHaveValue('乳猪料 (库存8公斤)')
  await expect.element(field('圈舍号')).toHaveValue('2号舍 (存栏344头/只)')
})

test('a vet drug is taken from the store too', async () => {
  await openView('pages/sygl_form')
  await pick('圈舍号', '3号舍 (存栏430头/只)')
  await pick('给药方式', '口服')
  await field('用量').fill('41')
  await isHeldUpBy('用量不能大于库存量40')
  await field('用量').fill('4')
  await send()
  await expect.poll(() => findView('sygl_form')).toBeUndefined()
  await openView('pages/shouyao_tab_table')
  await expect.element(page.getByRole('row').filter({ hasText: '氟苯尼考粉' })).toHaveTextContent('3号舍氟苯尼考粉4袋')
  await openView('pages/sygl_form')
  await expect.element(field('名称')).toHaveValue('氟苯尼考粉 (库存36袋)')
})

test('what was read off the bottle stays when another drug is chosen', async () => {
  const drugs = ['甲', '乙'].map(name => ({ buy_id: name, goods_name: name, goods_unit: '袋', stock_left: 9 }))
  await breakServer({ path: '/api/Kestrav/GetPurchaseItem', body: JSON.stringify(drugs) })
  await openView('pages/sygl_form')
  await pick('名称', '甲 (库存9袋)')
  await field('批号').fill('B2301')
  await pick('名称', '乙 (库存9袋)')
  await expect.element(field('批号')).toHaveValue('B2301')
})

test.for([
  ['公斤', { times: 2, status: 500 }],
  ['', { body: '[]' }],
] as const)('a line of feed gets the unit "%s" where the list of units answers %j', async ([unit, fault]) => {
  updateState('FARMSTOCK', 0)
  await breakServer({ path: '/api/Kestrav/GetOption', ...fault })
  await openView('pages/slTjjgl_form')
  if ('status' in fault) await dismiss('500')
  await page.getByPlaceholder('名称').fill('青草')
  await field('用量').fill('20')
  await button('添加').click()
  if ('status' in fault) {
    await dismiss('表单数据未能全部加载')
    await button('添加').click()
  }
  await expect.element(button('删除青草')).toBeVisible()
  await tickPens('2号舍')
  await send()
  await expect.poll(() => arrivalAt(ADD)).toContain(`"food_unit":"${unit}"`)
})

test('the way of giving a drug is asked for, also while the ways are still on their way', async () => {
  await breakServer({ path: '/api/Kestrav/GetOption', delay: 4000, times: 1 })
  await openView('pages/sygl_form')
  await pick('圈舍号', '3号舍 (存栏430头/只)')
  await field('用量').fill('4')
  await isHeldUpBy('给药方式 不允许为空')
})

test('a pen and a drug that the form takes by itself are seen before they are sent', async () => {
  const late = { held: true, times: 1 }
  const pen = { colony_guid: 'farm-01-pen-1', colony_name: '1号舍', colony_area: '生产区', cunlan_num: 86 }
  await breakServer(
    { path: '/api/Kestrav/GetListColony', ...late, body: JSON.stringify([pen]) },
    { path: '/api/Kestrav/GetPurchaseItem', ...late },
  )
  await openView('pages/xdlr_form')
  await field('用量').fill('2')
  await field('消毒方法').fill('喷雾')
  await button('提交').click()
  await answerNow()
  await dismiss('表单内容已加载完整')
  await expect.element(field('圈舍号')).toHaveValue('1号舍 (存栏86头/只)')
  await send()
  await expect.poll(() => findView('xdlr_form')).toBeUndefined()
})
