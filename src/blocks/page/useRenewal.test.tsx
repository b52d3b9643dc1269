import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { ListPage, PagedTable, Row, usePagedList, usePagedTable } from '#blocks/list'
import { RecordPage, useRecord } from '#blocks/record'
import { addRoutes, defineScreen, dropDialogs, network, openView } from '#platform'
import { type Ask, ask, get, post, silently, writes } from '#requests'
import { answerNow, breakServer, startClient } from '#tests/client'
import { call } from '#tests/unchecked'
import { button, goBack } from '#tests/user'
import { Page } from './Page'

const open = vi.fn()
const loads = { record: vi.fn(), list: vi.fn(), table: vi.fn() }
const kinds = ['record', 'list', 'table'] as const

const draw = (text: string) => <Row title={text} onOpen={open} />
const screens = {
  record: defineScreen(view => {
    const record = useRecord<string[]>(loads.record)
    view.functions({ pulldownRefresh: record.load })
    return () => <RecordPage title="record" from={record} v-slots={{ default: ([text = '']) => draw(text) }} />
  }),
  list: defineScreen(() => {
    const list = usePagedList<string, string[]>({ load: loads.list, rows: found => found })
    return () => <ListPage title="list" list={list} row={draw} />
  }),
  table: defineScreen(() => {
    const table = usePagedTable<string, string[]>({ load: loads.table, rows: found => found, pages: () => 1 })
    const columns = [{ label: 'text', of: (text: string) => text }]
    return () => (
      <Page title="table">
        <PagedTable table={table} columns={columns} open={open} />
      </Page>
    )
  }),
}
const over = defineScreen(() => () => <Page title="over" />)
addRoutes({
  'pages/test_over': async () => ({ default: over }),
  ...Object.fromEntries(kinds.map(kind => [`pages/test_${kind}`, async () => ({ default: screens[kind] })])),
})

afterEach(() => void vi.useRealTimers())
beforeEach(async () => {
  for (const load of Object.values(loads)) load.mockReset().mockResolvedValue(['before'])
  open.mockReset()
  await startClient()
})

const asked = () => kinds.map(kind => loads[kind].mock.calls.length)
const old = page.getByText('内容未能更新')
const shown = (text: string) => page.getByText(text, { exact: true }).last()

test('a screen costs a request when it is seen again after a write, and none before or without one', async () => {
  for (const kind of kinds) await openView(`pages/test_${kind}`)
  await openView('pages/test_over')
  await goBack()
  expect(asked()).toEqual([1, 1, 1])
  await openView('pages/test_over')
  writes.value++
  for (const load of Object.values(loads)) load.mockResolvedValue(['after'])
  expect(asked()).toEqual([1, 1, 1])
  for (const expected of [
    [1, 1, 2],
    [1, 2, 2],
    [2, 2, 2],
  ]) {
    await goBack()
    await expect.element(shown('after')).toBeVisible()
    expect(asked()).toEqual(expected)
  }
})

test.for(kinds)('a %s that cannot be renewed says so, and can be used as it is', async kind => {
  await openView(`pages/test_${kind}`)
  await expect.element(shown('before')).toBeVisible()
  await openView('pages/test_over')
  writes.value++
  loads[kind].mockResolvedValue(undefined)
  await goBack()
  await expect.element(old).toBeVisible()
  await shown('before').click()
  expect(open).toHaveBeenCalledOnce()

  loads[kind].mockResolvedValue(['after'])
  await button('重新加载').click()
  await expect.element(shown('after')).toBeVisible()
  await expect.element(old).not.toBeInTheDocument()
})

test.for(kinds)('a %s can be used also while its user has it loaded again', async kind => {
  await openView(`pages/test_${kind}`)
  await expect.element(shown('before')).toBeVisible()
  await openView('pages/test_over')
  writes.value++
  loads[kind].mockResolvedValue(undefined)
  await goBack()
  await breakServer({ path: '/api/Test/Get', held: true, body: '["after"]' })
  loads[kind].mockImplementation((ask: Ask) => ask(get<string[]>('Test/Get').with(), []))
  await button('重新加载').click()
  await shown('before').click()
  expect(open).toHaveBeenCalledOnce()
  await answerNow()
  await expect.element(shown('after')).toBeVisible()
})

test.for(kinds)('a %s from which something was written without an answer says what has become of it', async kind => {
  await openView(`pages/test_${kind}`)
  await expect.element(shown('before')).toBeVisible()
  loads[kind].mockResolvedValue(['after'])
  await breakServer({ path: '/api/Test/Post', cut: 'reply' })
  void ask(post('Test/Post').with(), [], { failed: silently })
  await expect.element(shown('after')).toBeVisible()
})

test.for(kinds)('a %s that is left open overnight comes anew, and can be used as it is until then', async kind => {
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() - 24 * 60 * 60 * 1000 })
  await openView(`pages/test_${kind}`)
  await expect.element(shown('before')).toBeVisible()
  const isBack = (): unknown => document.dispatchEvent(new Event('visibilitychange'))
  isBack()
  vi.useRealTimers()
  loads[kind].mockResolvedValue(undefined)
  isBack()
  await expect.element(old).toBeVisible()
  await shown('before').click()
  expect(open).toHaveBeenCalledOnce()
  isBack()
  expect(loads[kind]).toHaveBeenCalledTimes(2)

  loads[kind].mockResolvedValue(['after'])
  await button('重新加载').click()
  await expect.element(shown('after')).toBeVisible()
  await expect.element(old).not.toBeInTheDocument()
})

test('a long list of which only the first page comes anew goes on from there', async () => {
  const full = (text: string) => Array.from({ length: 20 }, (_, place) => `${text} ${place}`)
  loads.list.mockImplementation(async (_, page) => (page === 1 ? full('before') : ['the last']))
  await openView('pages/test_list')
  await expect.element(shown('before 0')).toBeVisible()
  document.querySelector('.paged-rows')?.scrollTo(0, 100_000)
  await expect.element(shown('the last')).toBeVisible()
  await openView('pages/test_over')
  writes.value++
  loads.list.mockImplementation(async (_, page) => (page === 1 ? full('after') : undefined))
  await goBack()
  await expect.element(shown('after 0')).toBeInTheDocument()
  await expect.element(old).not.toBeInTheDocument()
  loads.list.mockResolvedValue(['the new last'])
  await page.getByText('加载失败，点击重新加载').click()
  await expect.element(shown('the new last')).toBeVisible()
})

test.for(kinds)('a %s that is seen again without a network comes anew when there is one', async kind => {
  loads[kind].mockImplementation(async () => network.connected && [`${writes.value} writes`])
  await openView(`pages/test_${kind}`)
  await openView('pages/test_over')
  writes.value++
  network.change(false)
  loads[kind].mockResolvedValueOnce(undefined)
  await goBack()
  await expect.element(old).toBeVisible()
  network.change(true)
  await expect.element(shown(`${writes.value} writes`)).toBeVisible()
  await expect.element(old).not.toBeInTheDocument()
})

test.for(kinds)('a %s that was opened without a network comes when there is one, once', async kind => {
  loads[kind].mockImplementation(async () => (network.connected ? ['here'] : undefined))
  network.change(false)
  await openView(`pages/test_${kind}`)
  await expect.poll(() => loads[kind].mock.calls.length).toBe(1)
  network.change(true)
  await expect.element(shown('here')).toBeVisible()
  expect(loads[kind]).toHaveBeenCalledTimes(2)
})

test.for(['record', 'list'] as const)('a %s that is read anew after a deed takes no message from it', async kind => {
  await openView(`pages/test_${kind}`)
  await expect.element(shown('before')).toBeVisible()
  const missing = get<string[]>('Test/Get').with()
  loads[kind].mockImplementation((ask: Ask) => ask(missing, []))
  const messages = page.getByRole('alertdialog').or(page.getByText('加载失败'))
  call(`test_${kind}`, 'pulldownRefresh')
  await expect.element(messages).toBeVisible()
  dropDialogs()
  writes.value++
  call(`test_${kind}`, 'pulldownRefresh')
  await expect.element(old).toBeVisible()
  await expect.element(messages).not.toBeInTheDocument()
})
