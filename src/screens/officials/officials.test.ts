import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { openView, runtime } from '#platform'
import { ownText, setState } from '#requests'
import { arrived, breakServer, logIn, startClient } from '#tests/client'
import { areaLine } from './areaLine'
import { TOWN } from './lists'

const PATH = '/api/Users/GetMonitorList'
const button = (name: string | RegExp) => page.getByRole('button', { name })
const names = (): string[] =>
  [...document.querySelectorAll('.official strong')]
    .filter(name => name.checkVisibility())
    .map(name => name.textContent ?? '')

const asked = async (name: string): Promise<(string | undefined)[]> =>
  (await arrived(PATH)).map(({ values }) => values.find(([known]) => known === name)?.[1])

async function open(): Promise<void> {
  await startClient()
  await logIn('mnt')
  const extras = { title: '管理人员信息', list_page: 'glryxx_list_main', filter: 'list_filter(glryxx)1' } as const
  await openView('pages/common-main(filter)', { extras })
  await expect.element(page.getByText('刘官医')).toBeVisible()
}

test.for([
  [3, '全市', '青河县'],
  [3, '青山乡', '青山乡'],
  ['2', '全市', '青河县'],
  ['2', '青山乡', '青河县 - 青山乡'],
  [1, '全市', '青林省安宁市青河县'],
  [1, '青山乡', '青林省安宁市青河县 - 青山乡'],
] as const)('on level %s an official of %s works in %s', ([area_level, town, line]) => {
  setState({ area_level: area_level as number })
  expect(areaLine({ userid: '', username: '', town, area_name: '青河县', area_fullname: '青林省安宁市青河县' })).toBe(
    line,
  )
})

test('officials are found by role, town and order, and called with a tap', async () => {
  const dial = vi.spyOn(runtime, 'dial').mockImplementation(() => {})
  await open()
  await button('电话：13900001101').click()
  expect(dial).toHaveBeenCalledWith('13900001101')

  await page.getByRole('tab', { name: '管理员/畜牧局' }).click()
  await button('电话：-').click()
  await expect.element(page.getByText('不能拨打！电话号码格式不正确！')).toBeVisible()
  await button('知道了').click()
  expect(dial).toHaveBeenCalledOnce()

  await button(/当前/).click()
  await page.getByText('按姓名降序').click()
  await vi.waitFor(() => expect(names()).toEqual(['彭站长', '马管理', '曹畜牧']))

  await button('筛选').click()
  await page.getByPlaceholder('地区村镇筛选').click()
  await page.getByText('白水镇').last().click()
  await button('查询').click()
  // Who works in every town is found in each.
  await vi.waitFor(() => expect(names()).toEqual(['彭站长', '马管理']))
  await page.getByRole('tab', { name: '监督员' }).click()
  await vi.waitFor(() => expect(names()).toEqual(['刘官医', '邓巡查']))
  expect((await asked('roleFlag')).sort()).toEqual(['1', '1', '3', '3', '3'])
})

test("the next user's lists aren't narrowed to the town of the one before", async () => {
  await startClient()
  await logIn('gly')
  ownText(TOWN).set('白水镇')
  await logIn('mnt')
  await openView('pages/glryxx_list_sub', { extras: { roleFlag: '3' } })
  await vi.waitFor(() => expect(names().length).toBeGreaterThan(1))
  expect(await asked('town')).toEqual([''])
})

test('without an answer the numbers stay on the screen', async () => {
  await open()
  await breakServer({ path: PATH, status: 500, times: 1 })
  await button(/当前/).click()
  await page.getByText('按乡镇升序').click()
  await expect.element(page.getByText('加载失败！')).toBeVisible()
  expect(names()).toHaveLength(5)
})
