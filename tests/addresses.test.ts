import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import type { Routes } from '#platform'
import { withoutScreen } from '../src/screens/plain/addresses'
import { startClient } from './client'
import { findView, openView } from './unchecked'
import { enter } from './user'

test('no address stands in two places', () => {
  const subjects = import.meta.glob<{ default: Routes }>('../src/screens/*/index.ts', { eager: true })
  const all = [...withoutScreen, ...Object.values(subjects).flatMap(subject => Object.keys(subject.default))]
  expect(all.filter((address, place) => all.indexOf(address) < place)).toEqual([])
})

test.for(['pages/misspelt', 'constructor'])('the unknown address %s is a fault, not the plain view', async address => {
  const complaint = vi.spyOn(console, 'error').mockImplementation(() => {})
  await startClient()
  expect(await openView(address)).toBeUndefined()
  expect(complaint).toHaveBeenCalledWith('unknown address', address)
  await expect.element(page.getByText('页面不存在！')).toBeVisible()
})

test('a view is found with and without its folder, but not by a name that it has given up', async () => {
  await startClient()
  const view = await openView('pages/shopping/fav_list', { id: 'shopping/fav_list' })
  await openView('pages/shopping/fav_list', { id: 'fav_list#other' })
  for (const id of ['fav_list', 'shopping/fav_list', 'pages/shopping/fav_list']) expect(findView(id)).toBe(view)
})

test('an entry without a screen is dimmed, and the plain view behind it has its title', async () => {
  await startClient()
  await enter('mnt')
  const opacity = (label: string) => {
    const icon = page.getByText(label, { exact: true }).element().closest('.menu-tile')?.querySelector('.van-icon')
    return icon && getComputedStyle(icon).opacity
  }
  await expect.element(page.getByText('访问网页端')).toBeVisible()
  expect([opacity('访问网页端'), opacity('动物检疫')]).toEqual(['0.45', '1'])
  await page.getByText('访问网页端').click()
  await expect.element(page.getByRole('heading', { name: '访问网页端' })).toBeVisible()
})
