/*
 * Follows a browser from the login form to the declaration form, collects the scripts, styles and
 * fonts that it receives, and compares their number and compressed size with limits.
 */
import { gzipSync } from 'node:zlib'

/** What an empty phone has to fetch: scripts, styles and fonts. */
export default async function coldStart(page, address) {
  const sizes = []
  page.on('response', response => {
    // The body arrives decoded, so it is compressed here to get a size. The promise is stored at
    // once, which lets the length of sizes count the files.
    if (/\.(js|css|wasm|woff2?)$/.test(response.url())) sizes.push(response.body().then(body => gzipSync(body).length))
  })
  const kB = async () => {
    await page.waitForLoadState('networkidle')
    await page.evaluate(() => document.fonts.ready.then(() => {}))
    return (await Promise.all(sizes)).reduce((sum, size) => sum + size, 0) / 1000
  }
  // Passes over buttons inside an inert part of the page, which can't be clicked.
  const button = name => page.getByRole('button', { name }).and(page.locator(':not([inert] *)')).first()

  await page.goto(address)
  await page.getByPlaceholder('请输入账号').fill('met')
  await page.getByPlaceholder('请输入密码').fill('123456')
  // The sum runs from the start, so the later figure includes this one.
  const login = await kB()

  for (const name of ['登录', '动物检疫', '检疫申报']) await button(name).click()
  await page.getByPlaceholder('货主', { exact: true }).waitFor()
  // What the form fetches once it stands counts too.
  await page.waitForTimeout(1000)
  return [
    { name: 'until the login form (kB, compressed)', limit: 110, figure: login },
    { name: "until the farmer's declaration form (kB, compressed)", limit: 155, figure: await kB() },
    { name: "until the farmer's declaration form (files)", limit: 45, figure: sizes.length },
  ]
}
