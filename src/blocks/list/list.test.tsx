import { beforeEach, expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { shallowReactive } from 'vue'
import { Page } from '#blocks/page'
import { addRoutes, call, defineScreen, network, openView, storage } from '#platform'
import { app, LOGGED_OUT, writes } from '#requests'
import { arrived, breakServer, logIn, startClient } from '#tests/client'
import { listed, pushLeft } from '#tests/user'
import { PagedList } from './PagedList'
import { Row } from './Row'
import { SwipeRow } from './SwipeRow'
import { PAGE_SIZE, usePagedList } from './usePagedList'

const PATH = '/api/Shenbao/GetShenbaoInfoList'

// There are 24 declarations that nobody has accepted yet: a full page, and four more.
const declarations = defineScreen(() => {
  const list = usePagedList({
    load: (ask, place, keyword) => ask(app.GetShenbaoInfoList2, ['5', keyword, 20, place]),
    rows: ({ list }) => list,
    pageKey: 'nextPage',
  })
  return () => (
    <Page>
      <PagedList
        list={list}
        search="关键字"
        row={row => <Row key={row.shenbao_guid} title={row.farmers ?? ''} onOpen={() => {}} />}
      />
    </Page>
  )
})
addRoutes({ 'pages/test_list': async () => ({ default: declarations }) })

const rows = listed.getByRole('button').filter({ hasNotText: /加载|无法查看/ })
const retry = page.getByText('加载失败，点击重新加载')
const toTheEnd = (): void => document.querySelector('.paged-rows')?.scrollTo(0, 100_000)
const pagesAsked = async (): Promise<(string | undefined)[]> =>
  (await arrived(PATH)).map(({ values }) => values.find(([name]) => name === 'PageIndex')?.[1])

beforeEach(async () => {
  await startClient()
  await logIn('mnt')
})

test('pages follow while one scrolls, until one is not full; a refresh begins anew', async () => {
  await openView('pages/test_list')
  await expect.poll(() => rows.all()).toHaveLength(20)
  expect(storage.get('nextPage')).toBe('2')
  toTheEnd()
  await expect.element(page.getByText('没有更多了')).toBeVisible()
  expect(rows.all()).toHaveLength(24)
  await call('test_list', 'pulldownRefresh')
  await expect.poll(() => rows.all()).toHaveLength(20)
  toTheEnd()
  await expect.poll(() => rows.all()).toHaveLength(24)
  expect(await pagesAsked()).toEqual(['1', '2', '1', '2'])
})

test('a next page that fails is asked for again with a tap, and a refresh that fails leaves the rows', async () => {
  await openView('pages/test_list')
  await expect.poll(() => rows.all()).toHaveLength(20)
  await breakServer({ path: PATH, status: 500, times: 1 })
  toTheEnd()
  await retry.click()
  await expect.poll(() => rows.all()).toHaveLength(24)
  expect(await pagesAsked()).toEqual(['1', '2', '2'])

  await breakServer({ path: PATH, status: 500, times: 1 })
  await call('test_list', 'pulldownRefresh')
  await expect.element(page.getByText('加载失败！')).toBeVisible()
  expect(rows.all()).toHaveLength(24)
})

test('without a network nothing is sent, and what is there stays until there is one', async () => {
  await openView('pages/test_list')
  await expect.poll(() => rows.all()).toHaveLength(20)
  network.change(false)
  toTheEnd()
  await expect.element(page.getByText('网络无连接，暂时无法查看')).toBeVisible()
  await call('test_list', 'pulldownRefresh')
  await expect.element(page.getByText('网络无连接，暂时无法刷新！')).toBeVisible()
  await page.getByPlaceholder('关键字').fill('牛')
  await expect.element(page.getByText('网络无连接，暂时无法搜索！')).toBeVisible()
  await expect.element(page.getByPlaceholder('关键字')).toHaveValue('')
  expect(rows.all()).toHaveLength(20)
  expect(await pagesAsked()).toEqual(['1'])
  network.change(true)
  await expect.poll(() => rows.all()).toHaveLength(24)
})

test('the row that moved up when one was deleted stands at its place', async () => {
  const stored = Array.from({ length: 43 }, (_, place) => `${place}号圈`)
  const pens = defineScreen(() => {
    const list = usePagedList({
      load: async (_, place) => stored.slice((place - 1) * PAGE_SIZE, place * PAGE_SIZE),
      rows: found => found,
    })
    async function remove(pen: string): Promise<void> {
      stored.splice(stored.indexOf(pen), 1)
      writes.value++
      list.remove(pen)
    }
    return () => <PagedList list={list} row={pen => <Row key={pen} title={pen} onOpen={() => remove(pen)} />} />
  })
  addRoutes({ 'pages/test_pens': async () => ({ default: pens }) })
  await openView('pages/test_pens')
  const shown = () => rows.elements().map(row => row.textContent)
  for (const gone of ['3号圈', '7号圈']) {
    await listed.getByText(gone, { exact: true }).click()
    await expect.poll(shown).not.toContain(gone)
    toTheEnd()
    await expect.poll(() => shown().length).toBeGreaterThan(38)
  }
  toTheEnd()
  await expect.element(page.getByText('没有更多了')).toBeVisible()
  expect(shown()).toEqual(stored)
})

test('a list may say in its own words why a page did not come', async () => {
  const worded = defineScreen(() => {
    const list = usePagedList({
      load: (ask, place) => ask(app.GetShenbaoInfoList2, ['5', '', 20, place]),
      rows: ({ list }) => list,
      failure: (reason = '网络无连接', { length }) => ({
        more: `${reason}，稍后再${length ? '上拉加载' : '下拉刷新'}`,
      }),
    })
    return () => <PagedList list={list} row={row => <Row title={row.farmers ?? ''} onOpen={() => {}} />} />
  })
  addRoutes({ 'pages/test_worded': async () => ({ default: worded }) })
  await breakServer({ path: PATH, status: 500, times: 1 })
  await openView('pages/test_worded')
  await page.getByText('请求出错！error500，稍后再下拉刷新').click()
  await expect.poll(() => rows.all()).toHaveLength(20)
  network.change(false)
  toTheEnd()
  await expect.element(page.getByText('网络无连接，稍后再上拉加载')).toBeVisible()
})

test('while one types, the rows are those of the newest keyword', async () => {
  await openView('pages/test_list')
  await expect.poll(() => rows.all()).toHaveLength(20)
  await breakServer({ path: PATH, delay: 400, times: 1 })
  await page.getByPlaceholder('关键字').fill('青山')
  await page.getByPlaceholder('关键字').fill('青山牛')
  await expect.poll(() => rows.all()).toHaveLength(2)
  await new Promise(done => setTimeout(done, 500))
  expect(rows.all()).toHaveLength(2)
  await page.getByPlaceholder('关键字').fill('无此人')
  await expect.element(page.getByText('暂无数据')).toBeVisible()
})

test('a next page that a search has overtaken says nothing', async () => {
  await openView('pages/test_list')
  await expect.poll(() => rows.all()).toHaveLength(20)
  await breakServer({ path: PATH, delay: 300, times: 1 }, { path: PATH, delay: 900, times: 1 })
  toTheEnd()
  await expect.poll(pagesAsked).toHaveLength(2)
  await page.getByPlaceholder('关键字').fill('青山牛')
  await new Promise(done => setTimeout(done, 600))
  expect(retry.query()).toBeNull()
  await expect.poll(() => rows.all()).toHaveLength(2)
})

test('rows of different keywords are never mixed', async () => {
  await openView('pages/test_list')
  await expect.poll(() => rows.all()).toHaveLength(20)
  await breakServer({ path: PATH, status: 500, times: 1 })
  await page.getByPlaceholder('关键字').fill('青山牛')
  await expect.element(page.getByText('加载失败！')).toBeVisible()
  toTheEnd()
  await expect.poll(() => rows.all()).toHaveLength(2)

  // Also where the rows before were all there are.
  await breakServer({ path: PATH, status: 500, times: 2 })
  await page.getByPlaceholder('关键字').fill('青山')
  await retry.click()
  await expect.poll(() => rows.all().length).toBeGreaterThan(2)
})

test('a row pushed to the left offers its actions, once, until they have ended', async () => {
  const pens = shallowReactive(['1号圈', '2号圈'])
  const asked: string[] = []
  let answer = (_sure: boolean): void => {}
  async function remove(pen: string): Promise<void> {
    asked.push(pen)
    if (await new Promise(resolve => (answer = resolve))) pens.splice(pens.indexOf(pen), 1)
  }
  const screen = defineScreen(() => () => (
    <Page>
      {pens.map(pen => (
        <SwipeRow key={pen} onDelete={() => remove(pen)}>
          <Row title={pen} onOpen={() => {}} />
        </SwipeRow>
      ))}
    </Page>
  ))
  addRoutes({ 'pages/test_pens': async () => ({ default: screen }) })
  await openView('pages/test_pens')
  const first = page.getByRole('button', { name: '1号圈' })
  const where = (): number => first.element().getBoundingClientRect().x
  const closed = where()

  pushLeft(first.element())
  await expect.poll(where).toBeLessThan(closed)
  const action = page.getByRole('button', { name: '删除' }).first()
  await action.click()
  await expect.element(action).toBeDisabled()
  answer(false)
  await expect.poll(() => Math.abs(where() - closed)).toBeLessThan(2)

  // The same without pushing.
  await page.getByRole('button', { name: '更多操作' }).first().click()
  await expect.poll(where).toBeLessThan(closed)
  await action.click()
  answer(true)
  await expect.element(first).not.toBeInTheDocument()
  expect(asked).toEqual(['1号圈', '1号圈'])
})

test('a lost login is told once', async () => {
  await breakServer({ path: PATH, body: 'null', times: 9 })
  await openView('pages/test_list')
  await expect.element(page.getByText(LOGGED_OUT)).toBeVisible()
  await new Promise(done => setTimeout(done, 300))
  expect(await pagesAsked()).toEqual(['1'])
})
