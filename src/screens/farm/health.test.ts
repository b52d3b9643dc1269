import { beforeEach, expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { openView } from '#platform'
import { app, ask } from '#requests'
import { breakServer } from '#tests/client'
import { enterAsFarmer, field, send, tableRow } from '#tests/steps/farmForm'
import { block, isHeldUpBy, pick, said } from '#tests/user'

beforeEach(async () => {
  await enterAsFarmer()
  await page.getByText('养殖档案').click()
})

test('a disinfection takes from the store, and no more than is there', async () => {
  await page.getByText('消毒录入').click()
  await field('消毒方法').fill('熏蒸')
  await field('用量').fill('31')
  await isHeldUpBy('圈舍号不允许为空')
  await pick('圈舍号', '1号舍 (存栏86头/只)')
  await isHeldUpBy('用量不能大于库存量30')
  await field('用量').fill('2.5')
  await send()
  await page.getByRole('button', { name: '消毒记录' }).click()
  await tableRow('1号舍 戊二醛溶液 2.5瓶').click()
  await expect.element(block('记录详情')).toHaveTextContent('熏蒸')
  expect(await ask(app.GetPurchaseItem, ['消毒药'])).toMatchObject([{ stock_left: 27.5 }])
})

test('a treatment concerns no more animals than stand in the pen', async () => {
  await page.getByText('诊疗录入').click()
  await pick('圈舍号', '1号舍 (存栏86头/只)')
  const typed = { 病名: '咳嗽', 发病数量: '87', 用量: '3', 诊疗结果: '好转' }
  for (const [label, text] of Object.entries(typed)) await field(label).fill(text)
  await isHeldUpBy('发病数量不能大于已选存栏(笼)量')
  await field('发病数量').fill('4')
  await send()
  await page.getByRole('button', { name: '诊疗记录' }).click()
  await tableRow('1号舍 咳嗽 4 好转').click()
  await expect.element(block('记录详情')).toHaveTextContent('氟苯尼考粉 3袋')
})

const pen = (no: number) => ({ colony_guid: `p${no}`, colony_name: `${no}号舍`, colony_area: '保育区', cunlan_num: 5 })
const drug = (no: number) => ({ buy_id: `b${no}`, goods_name: `${no}号药`, goods_unit: '瓶', stock_left: 9 })

test('an amount stays with another drug, which brings its unit', async () => {
  const drugs = [drug(1), { ...drug(2), goods_unit: '袋' }]
  await breakServer({ path: '/api/Kestrav/GetPurchaseItem', body: JSON.stringify(drugs) })
  await openView('pages/sygl_form')
  await field('用量').fill('3')
  for (const [name, unit] of [
    ['1号药 (库存9瓶)', '瓶'],
    ['2号药 (库存9袋)', '袋'],
  ] as const) {
    await pick('名称', name)
    await said(unit)
    await expect.element(field('用量')).toHaveValue('3')
  }
})

const PEN = { 圈舍号: '1号舍 (存栏5头/只)' }

test('a zone is named once, however many of its pens are chosen', async () => {
  await breakServer({ path: '/api/Kestrav/GetListColony', body: JSON.stringify([pen(1), pen(2)]) })
  await openView('pages/slTjjgl_form')
  await field('圈舍号').click()
  await page.getByRole('checkbox', { name: '全部圈舍' }).click()
  await expect.element(page.getByText('保育区')).toHaveTextContent(/^保育区$/)
})

test.for([
  ['pages/xdlr_form', { ...PEN, 消毒药: '1号药 (库存9瓶)' }],
  ['pages/caiyinzhong_form', PEN],
  ['pages/zllr_form', { ...PEN, 兽药: '1号药 (库存9瓶)' }],
  ['pages/sygl_form', { ...PEN, 名称: '1号药 (库存9瓶)' }],
  ['pages/mianyi_form_detail', PEN],
] as const)('%s chooses a pen or a drug by itself only where there is no other', async ([form, only]) => {
  for (const offered of [[1], [1, 2]]) {
    await breakServer(
      { path: '/api/Kestrav/GetListColony', body: JSON.stringify(offered.map(pen)), times: 1 },
      { path: '/api/Kestrav/GetPurchaseItem', body: JSON.stringify(offered.map(drug)), times: 1 },
    )
    const view = await openView(form)
    // The form waits for both lists before it says what is missing.
    if (offered.length > 1) await isHeldUpBy('圈舍号不允许为空')
    for (const [label, entry] of Object.entries(only)) {
      await expect.element(field(label)).toHaveValue(offered.length > 1 ? '' : entry)
    }
    view?.close()
  }
})
