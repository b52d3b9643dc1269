import { expect, test } from 'playwright/test'
import { Phone } from './phone'

test('where a part of the client does not come, the first start says so and can be tried again', async ({ page }) => {
  const phone = new Phone(page)
  // With a route that ends by itself, the browser now and then loses the request that comes next.
  let isFirst = true
  await page.route(/\.js$/, async route => {
    if (!isFirst) return route.continue()
    isFirst = false
    return route.fulfill({ status: 502 })
  })
  await page.goto('/')
  const again = page.getByRole('link', { name: '重新加载' })
  await expect(again).toBeHidden()
  await page.evaluate(() => document.getAnimations().forEach(one => void one.finish()))
  await again.click()
  await expect(phone.field('请输入账号')).toBeVisible()
  await expect(again).toBeHidden()
})

test('a phone that is too full to read from says so, and goes on once there is room', async ({ page }) => {
  const phone = new Phone(page)
  await page.goto('/')
  await expect(phone.field('请输入账号')).toBeVisible()
  await page.addInitScript(() => {
    if (sessionStorage.getItem('has room')) return
    sessionStorage.setItem('has room', '1')
    IDBObjectStore.prototype.getAll = () => {
      throw new DOMException('full', 'QuotaExceededError')
    }
  })
  await page.reload()
  await expect(page.getByText('手机存储空间可能已满')).toBeVisible()
  await page.getByRole('button', { name: '重新加载' }).click()
  await expect(phone.field('请输入账号')).toBeVisible()
})
