/** Only what stands on the home screen is sure to keep its drafts. */
export default async function homeScreen(page, address) {
  await page.goto(address)
  const browser = await page.context().newCDPSession(page)
  const { errors, data } = await browser.send('Page.getAppManifest')
  const { name, display, icons } = JSON.parse(data)
  const logo = await page.request.get(new URL(icons[0].src, address).href)
  const holds = [
    name === (await page.title()),
    display === 'standalone',
    logo.headers()['content-type'] === icons[0].type,
  ]
  const figure = errors.length + holds.filter(held => !held).length
  return [{ name: 'faults in the manifest for the home screen', limit: 0, figure }]
}
