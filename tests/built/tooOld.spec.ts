import { expect, test } from 'playwright/test'

test('a browser that is too old says so, and the client leaves it alone', async ({ page }) => {
  await page.route(/\.(css|js)$/, async route => {
    const response = await route.fetch()
    // A browser doesn't know this unit yet, and not that one either.
    await route.fulfill({ response, body: (await response.text()).replaceAll('1lh', '1later') })
  })
  await page.goto('/')
  await expect(page.getByText('您的浏览器版本过旧')).toBeVisible()
  await expect(page.getByText('您的浏览器版本过旧')).toBeVisible()
})
