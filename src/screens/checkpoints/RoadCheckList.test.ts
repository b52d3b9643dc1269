import { beforeEach, expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { call, findView, network, openView } from '#platform'
import { LOGGED_OUT_SHORT } from '#requests'
import { arrived, breakServer, logIn, startClient } from '#tests/client'
import { button, listed, pushLeft, said, swipe } from '#tests/user'

const [LIST, DELETE] = ['/api/QOV/GetListFZZWGLFY', '/api/QOV/PostDelFZZWGLFY']
const rows = listed.getByRole('button', { name: '录入' })
const box = page.getByPlaceholder('输入检疫证号或车牌号')
const asked = async (name: string) => (await arrived(LIST)).map(({ values }) => Object.fromEntries(values)[name])

const openFrame = (param_oneday?: string) =>
  openView('pages/qov/fzzw_list_glfy_main', { extras: { title: '检查记录', data_title: 'glfy_record', param_oneday } })

/** The list knows its real length only once its rows have been in sight. */
const scrollTo = (text: string) =>
  vi.waitUntil(() => {
    document.querySelector('.paged-rows')?.scrollTo(0, 100_000)
    return page.getByText(text).query()
  })

async function tapDelete(): Promise<void> {
  pushLeft(rows.first().element())
  await button('删除').first().click()
}

beforeEach(async () => {
  await startClient()
  await logIn('qov')
})

test('a row tells the check and opens it', async () => {
  await openFrame()
  await said('检查记录')
  await said('共 26 条')
  await expect
    .element(rows.nth(0))
    .toHaveTextContent(/检查站放行5100260001 动物A生猪 120 头川A31001 \| 刘运来 \| 证物相符关卡长/)
  await expect.element(rows.nth(1)).toHaveTextContent('不放行5100260002 产品B猪肉 800 公斤川A31002 | 证物不符')
  await expect.element(rows.nth(3)).toHaveTextContent('5100260004 动物B川A31004')
  await rows.nth(1).click()
  await expect
    .poll(() => findView('fzzw_detail_glfy')?.extras)
    .toEqual({ data_title: 'glfy_record', fzzw_guid: 'road-check-2' })
})

test("today's checks can be refreshed by others, and only one's own can be deleted", async () => {
  await openFrame('today')
  await said('共 3 条')
  expect(button('删除').all()).toHaveLength(2)
  await call('fzzw_list_glfy', 'pulldownRefresh')
  expect(await asked('onedate')).toEqual(['today', 'today'])
})

test('a checkpoint shows its own checks', async () => {
  await openView('pages/qov/fzzw_list_glfy', { extras: { gljcz_guid: 'checkpoint-02' } })
  await said('共 8 条')
})

test('what is typed counts only once it is submitted, and not without a network', async () => {
  await openFrame()
  await said('共 26 条')
  await box.fill('川A')
  await userEvent.keyboard('{Enter}')
  await expect.poll(() => asked('keywords')).toEqual(['', '川A'])
  await box.fill('31007')
  network.change(false)
  await button('搜索').click()
  await said('网络无连接，暂时无法搜索！')
  network.change(true)
  await scrollTo('没有更多了')
  expect(await asked('keywords')).toEqual(['', '川A', '川A'])
  await button('搜索').click()
  await said('共 1 条')
})

test('a page that failed comes when the rows are pushed up again', async () => {
  await openFrame()
  await said('共 26 条')
  await breakServer({ path: LIST, status: 500, times: 1 })
  await scrollTo('请求出错！ 500，稍后再上拉加载')
  swipe(rows.last().element(), 0, -100)
  await expect.poll(() => rows.all()).toHaveLength(26)
  await breakServer({ path: LIST, body: 'null' })
  void call('fzzw_list_glfy', 'pulldownRefresh')
  await said(LOGGED_OUT_SHORT)
})

test('a check is deleted after a yes, and its row goes', async () => {
  await openFrame('today')
  await said('共 3 条')
  await tapDelete()
  await said('您确定删除这条检查记录吗？')
  await button('否').click()
  expect(await arrived(DELETE)).toEqual([])
  await tapDelete()
  await button('是').click()
  await said('操作成功！')
  await expect.element(rows.first()).toHaveTextContent('5100260002')
  await said('共 3 条')
  await call('fzzw_list_glfy', 'pulldownRefresh')
  await said('共 2 条')
})

test('a deletion that fails keeps the row', async () => {
  await openFrame('today')
  await said('共 3 条')
  const failures = [
    [{ status: 500 }, '请求失败，稍后重新！'],
    [{ body: '{"status":0}' }, '操作失败，稍后重新！'],
  ] as const
  for (const [fault, text] of failures) {
    await breakServer({ path: DELETE, times: 1, ...fault })
    await tapDelete()
    await button('是').click()
    await said(text)
    await button('知道了').click()
  }
  network.change(false)
  await tapDelete()
  await said('网络无连接，无法操作！')
  expect(rows.all()).toHaveLength(3)
})
