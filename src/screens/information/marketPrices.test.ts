import { expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { today } from '#blocks/dates'
import { openView } from '#platform'
import { arrived, breakServer, lastSent, logIn, startClient } from '#tests/client'

const PATH = '/api/Bulletin/GetMarketCondition'

test('prices are those of the chosen place and goods, and never those of another choice', async () => {
  await startClient()
  await logIn('met')
  await openView('pages/sc_hangqing_tab_table')
  await expect.element(page.getByText('青林省').first()).toBeVisible()

  await breakServer({ path: PATH, status: 500, times: 1 })
  await page.getByLabelText('地区').click()
  await page.getByText('临海省').last().click()
  await page.getByText('加载失败，点击重新加载').click()
  await expect.element(page.getByText('仔猪')).toBeVisible()
  await expect.element(page.getByText('青林省')).not.toBeInTheDocument()

  await page.getByPlaceholder('输入品名查询').fill('鸡蛋')
  await expect.element(page.getByText('仔猪')).not.toBeInTheDocument()
  await expect.element(page.getByText('鸡蛋')).toBeVisible()
  const last = (await arrived(PATH)).at(-1)?.values.map(pair => pair.join('='))
  expect(last).toContain('province=临海省')
  expect(last).toContain('item_name=鸡蛋')
})

test('what is left open overnight shows the prices of the new day', async () => {
  onTestFinished(() => void vi.useRealTimers())
  await startClient()
  await logIn('met')
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() - 24 * 60 * 60 * 1000 })
  const yesterday = today()
  await openView('pages/sc_hangqing_tab_table')
  await expect.poll(() => lastSent(PATH)).toMatchObject({ curday: yesterday })
  vi.useRealTimers()
  document.dispatchEvent(new Event('visibilitychange'))
  await expect.poll(() => lastSent(PATH)).toMatchObject({ curday: today() })
})
