import { beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { addRoutes, call, findView, network, openView } from '#platform'
import { setState } from '#requests'
import { startClient } from '#tests/client'
import { menuScreen } from './Menu'
import { count, entry, type OpenMenu, tile, words } from './menu'
import { screen } from './opening'

const load = vi.fn<(menu: OpenMenu) => void>()
const start = vi.fn()
const renew = vi.fn<() => Promise<boolean>>()

addRoutes({
  'pages/some_menu': async () => ({
    default: menuScreen({
      figures: [
        entry(undefined, '今日还田', undefined, count('fields', '亩')),
        entry(undefined, '今日存栏', screen('plotra_tables')),
        entry('today', '今日进厂', screen('plotra_tables'), {
          ...count('arrived', '公斤'),
          reads: ({ arrived }) => (Number(arrived) >= 1000 ? [`${Number(arrived) / 1000}`, '吨'] : [arrived, '公斤']),
        }),
      ],
      tiles: [tile(undefined, '生产死亡录入', 'edit', screen('../tzpages/jinchang_form'))],
      lists: [[entry(undefined, '免疫记录', screen('plotra_tables'), words('immune_time'))]],
      opensOffline: ['today'],
      start,
      load,
      renew,
    }),
  }),
})

const button = (name: string) => page.getByRole('button', { name })

beforeEach(async () => {
  for (const mock of [load, start, renew]) mock.mockReset()
  await startClient()
  setState({ userid: 'somebody', token: 'token', priv: { list: ['today'], side: [] } })
})

test('numbers are 0 until the server has answered, and words are not there', async () => {
  await openView('pages/some_menu')
  await expect.element(button('今日进厂')).toHaveTextContent('今日进厂0公斤')
  await expect.element(button('免疫记录')).toHaveTextContent(/^免疫记录$/)
  const [[menu]] = load.mock.calls as [[OpenMenu]]
  Object.assign(menu.counts, { arrived: '1250', immune_time: '2026-05-01' })
  await expect.element(button('今日进厂')).toHaveTextContent('今日进厂1.25吨')
  await expect.element(button('免疫记录')).toHaveTextContent('免疫记录2026-05-01')
})

test('figures without a screen behind them can not be tapped', async () => {
  await openView('pages/some_menu')
  await expect.element(button('今日还田')).toBeDisabled()
  await expect.element(button('今日进厂')).toBeEnabled()
})

test('without a network a menu that needs one says so, and opens only some of its figures', async () => {
  await openView('pages/some_menu')
  const isDead = () => !!button('生产死亡录入').element().closest('[inert]')
  expect(isDead()).toBe(false)
  await expect.element(button('今日存栏')).toBeEnabled()
  network.change(false)
  await expect.element(page.getByText('当前网络不可用，请检查你的网络设置！')).toBeVisible()
  expect(isDead()).toBe(true)
  await expect.element(button('今日存栏')).toBeDisabled()
  await button('今日进厂').click()
  await vi.waitFor(() => expect(findView('plotra_tables')).toBeDefined())
})

test('a menu loads again when it has been renewed, and starts once', async () => {
  await openView('pages/some_menu')
  renew.mockResolvedValueOnce(false).mockResolvedValueOnce(true)
  await call('some_menu', 'pulldownRefresh')
  expect(load).toHaveBeenCalledOnce()
  await call('some_menu', 'pulldownRefresh')
  expect(load).toHaveBeenCalledTimes(2)
  expect(start).toHaveBeenCalledOnce()
})

test('an entry may lead out of the folder of its menu', async () => {
  await openView('pages/some_menu')
  await button('生产死亡录入').click()
  const opened = await vi.waitUntil(() => findView('jinchang_form'))
  expect(opened.address).toBe('tzpages/jinchang_form')
})
