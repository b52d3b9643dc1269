import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { addRoutes, call, defineScreen, openView } from '#platform'
import { app } from '#requests'
import { answerNow, breakServer, logIn, startClient } from '#tests/client'
import { button } from '#tests/user'
import { PagedTable } from './PagedTable'
import { usePagedTable } from './usePagedTable'

const PATH = '/api/Shenbao/GetCzList_0507'
let pages: number | string = 3

const certificates = defineScreen(() => {
  const table = usePagedTable({
    load: (ask, place) => ask(app.GetCzList, [20, place, '', 1]),
    rows: reply => reply.cz_list_detail,
    pages: () => pages,
  })
  return () => (
    <PagedTable
      numbered
      table={table}
      columns={[
        { label: '编号', of: row => row.hege_no },
        { label: '数量', of: row => row.cz_cnt, sorts: true },
      ]}
    />
  )
})
addRoutes({ 'pages/test_table': async () => ({ default: certificates }) })

const open = (): string[] =>
  ['首页', '上一页', '下一页', '末页'].filter(name => button(name).element().matches(':enabled'))
const numbers = (): string[] => [...document.querySelectorAll('td:first-child')].map(cell => cell.textContent ?? '')
const cells = (): string[] => [...document.querySelectorAll('td:last-child')].map(cell => cell.textContent ?? '')

async function start(): Promise<void> {
  await startClient()
  await logIn('mnt')
  await openView('pages/test_table')
}

test('the page shown decides where one can go', async () => {
  pages = 3
  await start()
  await expect.element(page.getByText('1/3')).toBeVisible()
  expect(open()).toEqual(['下一页', '末页'])
  await button('末页').click()
  await expect.element(page.getByText('3/3')).toBeVisible()
  expect(open()).toEqual(['首页', '上一页'])
  expect(numbers()[0]).toBe('41')
  await button('上一页').click()
  await expect.element(page.getByText('2/3')).toBeVisible()
  expect([numbers()[0], numbers().at(-1)]).toEqual(['21', '40'])
  expect(open()).toEqual(['首页', '上一页', '下一页', '末页'])

  // Records have been deleted, and with them the last page.
  await button('末页').click()
  await expect.element(page.getByText('3/3')).toBeVisible()
  pages = 2
  await call('test_table', 'get_table', 3)
  await expect.element(page.getByText('2/2')).toBeVisible()
  expect(open()).toEqual(['首页', '上一页'])
})

test.for([
  [0, '0/0'],
  ['0', '0/0'],
  [1, '1/1'],
] as const)('with %j pages there is nowhere to go', async ([count, text]) => {
  pages = count
  await start()
  await expect.element(page.getByText(text)).toBeVisible()
  expect(open()).toEqual([])
})

test('a table without rows says so, once the server has answered', async () => {
  pages = 0
  await startClient()
  await logIn('mnt')
  await breakServer({ path: PATH, body: '{"cz_list_detail":[]}', held: true, times: 1 })
  await openView('pages/test_table')
  expect(page.getByText('暂无数据').query()).toBeNull()
  await answerNow()
  await expect.element(page.getByText('暂无数据')).toBeVisible()
})

test('a page that fails leaves the one before', async () => {
  pages = 3
  await start()
  await expect.element(page.getByText('1/3')).toBeVisible()
  await breakServer({ path: PATH, status: 500, times: 1 })
  await button('下一页').click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect.element(page.getByText('1/3')).toBeVisible()
  expect(cells()).toHaveLength(20)
})

test('a heading puts the page in order, as numbers where they are numbers', async () => {
  pages = 3
  await start()
  await expect.element(page.getByText('1/3')).toBeVisible()
  const before = cells()
  const inOrder = [...before].sort((one, other) => Number(one) - Number(other))
  await button('数量').click()
  expect(cells()).toEqual(inOrder)
  await button('数量').click()
  expect(cells()).toEqual([...inOrder].reverse())
  await button('数量').click()
  expect(cells()).toEqual(before)
})
