import { expect, type Page, test } from 'playwright/test'
import { Phone } from './phone'

/** Whether a script runs that somebody has put into the page. */
const runs = (page: Page): Promise<boolean> =>
  page.evaluate(() => {
    const script = document.createElement('script')
    script.textContent = 'window.ran = true'
    document.head.append(script)
    return 'ran' in window
  })

test('the recommended policy holds at every start, and users get the terms of use, bulletins and charts', async ({
  page,
}) => {
  const phone = new Phone(page)
  await phone.install()
  expect(await runs(page)).toBe(false)
  expect((await page.reload())?.fromServiceWorker()).toBe(true)
  expect(await runs(page)).toBe(false)
  // At each start the web server's policy has forbidden it, and the page's own.
  expect(phone.errors.splice(0)).toHaveLength(4)

  await phone.field('请输入账号').fill('slsy2')
  await phone.field('请输入密码').fill('123456')
  await phone.tap('登录', '《Lumek服务平台服务协议》')
  await expect(page.frameLocator('iframe').getByRole('heading')).toHaveText('服务平台服务协议（示例）')
  const opened = page.waitForEvent('popup')
  await phone.tap('浏览器打开')
  await expect((await opened).getByRole('heading')).toBeVisible()
  await page.goBack()
  await phone.tap('拒绝')

  await phone.logIn('mnt')
  await phone.tap('动物检疫', '统计图表', '产地检疫统计图表')
  await phone.screen.getByRole('img').first().click()
  await phone.goHome()
  await page.getByRole('tab', { name: '资讯' }).click()
  await phone.list.getByRole('button').first().click()
  await expect(phone.screen.getByRole('article')).toBeVisible()
  expect(phone.errors).toEqual([])
})

test('where the web server says nothing, the page itself lets no foreign script run', async ({ page }) => {
  await page.route('/', async route => {
    const response = await route.fetch()
    const { 'content-security-policy': _, ...headers } = response.headers()
    await route.fulfill({ response, headers })
  })
  await page.goto('/')
  expect(await runs(page)).toBe(false)
})

test('only the tests of the source may steer the stand-in', async ({ request }) => {
  expect((await request.get('/stand-in/main/test/requests')).status()).toBe(404)
})
