import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { back, findView } from '#platform'
import { arrivalAt, arrived, startClient } from '#tests/client'
import { button, enter, goBack, listed, pick, tile, typeCode } from '#tests/user'

/** The texts of the rows, which lead nowhere as long as an order has no page. */
const rows = () => [...listed.element().querySelectorAll('.row')].map(({ textContent }) => textContent)

test('a vet-drug shop filters the orders of the platform, and sees the bills that wait to be shipped', async () => {
  await startClient()
  await enter('slsy')
  await tile('平台订单').click()
  await expect.poll(() => rows()[0]).toMatch(/已下单.*￥35 \/ 无 \/ 无.*下单时间：\S+ 08:09:10$/)
  await expect.poll(() => rows()[10]).toContain('暂无')
  await button('筛选').click()
  await button('已付款').click()
  await button('查询').click()
  await expect.element(page.getByText('共 3 单')).toBeVisible()
  await goBack()

  await tile('发货管理').click()
  await expect.poll(() => rows()[1]).toContain('等2项')
  expect(rows()[0]).not.toContain('等1项')
  await page.getByPlaceholder('请输入关键字').fill('没有这个')
  await expect.element(page.getByText('暂无新数据')).toBeVisible()
  await goBack()

  await tile('平台发货').click()
  await expect.poll(rows).toHaveLength(3)
})

test("the scanner of the vet-drug home goes on after a code that is nobody's", async () => {
  await startClient()
  await enter('slsy')
  await tile('扫码查询').click()
  await typeCode('1')
  await expect.element(page.getByText('此监管对象不存在或二维码错误！')).toBeVisible()
  back()
  await expect.poll(() => findView('cp_detail_info')).toBeUndefined()
  await expect.element(button('继续扫描')).not.toBeInTheDocument()
  await typeCode('5101001201')
  await expect.element(page.getByText('导航', { exact: true })).toBeVisible()
})

test('a filing from the vet-drug home refreshes that home', async () => {
  const asked = async () => (await arrived('/api/Users/GetUserInfo')).length
  await startClient()
  await enter('slsy')
  await tile('添加对象').click()
  await pick('监管对象类型', '兽药饲料经营', '兽药经营企业')
  await pick('所在省', '青林省', '安宁市', '青河县')
  await page.getByLabelText('监管对象简称').fill('新店')
  await page.getByLabelText('联系电话').fill('13811114444')
  for (const copy of button('同上').all()) await copy.click()
  const before = await asked()
  await button('完成').click()
  await button('是').click()
  await expect.poll(asked).toBe(before + 1)
})

test('a feed dealer sees the bills of the platform', async () => {
  await startClient()
  await enter('sl')
  await tile('平台发货').click()
  expect(await arrivalAt('/api/SyOrder/GetListWaitFaHuo')).toContain('Gtype= PageSize=20 PageIndex=1 InType=C105')
  await expect.poll(() => rows().length).toBeGreaterThan(0)
})
