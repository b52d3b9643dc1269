import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { PagedList, usePagedList } from '#blocks/list'
import { addRoutes, defineScreen, openView } from '#platform'
import { startClient } from '#tests/client'
import { RecordPage } from './RecordPage'
import { useRecord } from './useRecord'

const load = vi.fn<() => Promise<string[]>>()

const screens = {
  record: defineScreen(() => {
    const record = useRecord(load)
    return () => <RecordPage from={record}>{{ default: (found: string[]) => <p>{found.join()}</p> }}</RecordPage>
  }),
  list: defineScreen(() => {
    const list = usePagedList({ load, rows: found => found })
    return () => <PagedList list={list} row={row => <p>{row}</p>} />
  }),
}

test.for(['record', 'list'] as const)('a %s whose loader throws offers to load again', async kind => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  load.mockRejectedValueOnce(new TypeError('broken on purpose')).mockResolvedValue(['second try'])
  await startClient()
  addRoutes({ 'pages/test_loader': async () => ({ default: screens[kind] }) })
  await openView('pages/test_loader')
  await page.getByText('重新加载').click()
  await expect.element(page.getByText('second try')).toBeVisible()
})
