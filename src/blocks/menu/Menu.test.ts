import { beforeEach, expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { addRoutes, call, findView, network, openView } from '#platform'
import { setState, writes } from '#requests'
import { startClient } from '#tests/client'
import { menuScreen } from './Menu'
import { awaiting, count, entry, type OpenMenu, tile, total, words } from './menu'
import { screen, towards, unfinished } from './opening'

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

const work = count('work', '单')

addRoutes({
  'pages/leading_menu': async () => ({
    default: menuScreen({
      tiles: [
        tile(undefined, '开始检查', 'edit', screen('plotra_tables'), awaiting('info', work)),
        tile(undefined, '历史统计', 'edit', towards('missing', screen('plotra_tables'))),
        tile(undefined, '统计报表', 'edit', towards(['missing', 'info'], screen('plotra_tables')), work),
        tile(undefined, '消毒待审', 'edit', screen('plotra_tables'), awaiting('missing', work)),
        tile(undefined, '执法宣传', 'edit', () => unfinished),
        tile(undefined, '巡栏', 'edit', screen('plotra_tables'), total('work', '家')),
      ],
      figures: [entry(undefined, '今日出厂', towards('missing', screen('plotra_tables')), work)],
      load: ({ counts }) => void Object.assign(counts, { work: '3' }),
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

test('an entry is dimmed when nothing stands behind its frame or menu, and a count is red when it can be worked off', async () => {
  await openView('pages/leading_menu' as never)
  await expect.element(button('今日出厂')).toBeDisabled()
  await expect.element(button('今日出厂')).toHaveTextContent('3单')
  const namesOf = (selector: string) =>
    [...document.querySelectorAll('.menu-tile')]
      .filter(one => one.querySelector(selector) || one.matches(selector))
      .map(one => one.lastElementChild?.textContent)
  expect(namesOf('.menu-dimmed')).toEqual(['历史统计', '执法宣传'])
  expect(namesOf('.van-badge:not(.menu-none)')).toEqual(['开始检查', '统计报表'])
  await button('执法宣传').click()
  await expect.element(page.getByText('正在开发中...')).toBeVisible()
  await button('巡栏').click()
  await vi.waitFor(() => expect(findView('plotra_tables')).toBeDefined())
})

test.each(['{Enter}', ' '])('a line of a menu opens with the key "%s"', async key => {
  await openView('pages/some_menu')
  const line = button('免疫记录').element() as HTMLElement
  line.focus()
  await userEvent.keyboard(key)
  await vi.waitFor(() => expect(findView('plotra_tables')).toBeDefined())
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

test('figures that are counted anew after a record are pale until they have come', async () => {
  let figure = '3'
  let counted = Promise.resolve()
  const count = async ({ counts }: OpenMenu): Promise<void> => {
    await counted
    counts.work = figure
  }
  addRoutes({
    'pages/some_counts': async () => ({
      default: menuScreen({ lists: [[entry(undefined, '待审', undefined, work)]], count }),
    }),
  })
  await openView('pages/some_counts')
  const shown = page.getByText('3单')
  await expect.element(shown).toBeVisible()
  const over = await openView('pages/some_menu')
  let come = (): void => {}
  counted = new Promise(resolve => {
    come = resolve
  })
  writes.value++
  over?.close()
  const strength = (): string => getComputedStyle(shown.element().closest('.menu-count') as Element).opacity
  await expect.poll(strength).toBe('0.5')
  figure = '2'
  come()
  await expect.element(page.getByText('2单')).toBeVisible()
  expect(document.querySelector('.page-outdated')).toBeNull()
})
