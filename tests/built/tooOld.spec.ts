import { expect, test } from 'playwright/test'

test('a browser that is too old says so in place of the client', async ({ page }) => {
  // The unit by which old ones are told is then unknown to this one too.
  await page.route(/\.(css|js)$/, async route => {
    const response = await route.fetch()
    await route.fulfill({ response, body: (await response.text()).replaceAll('1lh', '1later') })
  })
  const noticed = page.waitForEvent('console', line => line.text() === 'browser too old')
  await page.goto('/')
  await noticed
  await expect(page.getByText('您的浏览器版本过旧')).toBeVisible()
})
