import { beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { addRoutes, back, defineScreen, openView } from '#platform'
import { writes } from '#requests'
import { startClient } from '#tests/client'
import { ListPage } from './ListPage'
import { PAGE_SIZE, usePagedList } from './usePagedList'
import { useSelection } from './useSelection'

const load = vi.fn()
let selection: { chosen(): { id: string }[]; tap(row: { id: string }): void }

addRoutes({
  'pages/test_over': async () => ({ default: defineScreen(() => () => <p>over</p>) }),
  'pages/test_choice': async () => ({
    default: defineScreen(() => {
      const list = usePagedList<{ id: string }, { id: string }[]>({ load, rows: found => found })
      const lasting = { list, keyOf: ({ id }: { id: string }) => id }
      selection = useSelection(() => list.rows, { several: true, lasting })
      return () => <ListPage title="" list={list} row={({ id }) => <p>row {id}</p>} />
    }),
  }),
})

beforeEach(startClient)

test('a row that is gone from a page which comes late is no longer chosen', async () => {
  const all = Array.from({ length: PAGE_SIZE + 3 }, (_, place) => ({ id: String(place) }))
  let gone = ''
  const pageOf = (_: unknown, number: number) =>
    Promise.resolve(all.slice((number - 1) * PAGE_SIZE, number * PAGE_SIZE).filter(({ id }) => id !== gone))
  const toTheEnd = (): void => document.querySelector('.paged-rows')?.scrollTo(0, 100_000)
  const last = page.getByText(`row ${PAGE_SIZE + 2}`)
  load.mockImplementation(pageOf)
  await openView('pages/test_choice')
  await expect.element(page.getByText('row 0')).toBeVisible()
  toTheEnd()
  await expect.element(last).toBeVisible()
  for (const place of [1, PAGE_SIZE, PAGE_SIZE + 1]) selection.tap({ id: String(place) })

  gone = String(PAGE_SIZE + 1)
  load.mockImplementation(async (...asked: [unknown, number]) => (asked[1] === 1 ? pageOf(...asked) : undefined))
  for (const _ of ['once', 'again']) {
    await openView('pages/test_over')
    writes.value++
    load.mockClear()
    back()
    await expect.poll(() => load.mock.calls.length).toBeGreaterThan(0)
    await expect.element(last).not.toBeInTheDocument()
  }
  load.mockImplementation(pageOf)
  toTheEnd()
  await page.getByText('加载失败，点击重新加载').click()
  await expect.element(last).toBeVisible()
  expect(selection.chosen().map(({ id }) => id)).toEqual(['1', String(PAGE_SIZE)])
})
