import { gzipSync } from 'node:zlib'
import { chromium } from 'playwright'
import { build, preview } from 'vite'
import { ensureChromium, findChromium } from './chromium.mjs'
import { installPackages } from './run.mjs'

// Builds the client as users get it, measures it in a browser and prints the figures beside what they may be.
const LIMITS = [150, 30, 5, 40, 4, 50, 50]

installPackages()
ensureChromium()
const outDir = 'node_modules/.bench'
await build({
  logLevel: 'warn',
  build: { outDir, emptyOutDir: true, rollupOptions: { input: ['index.html', 'bench/index.html'] } },
})
const server = await preview({ logLevel: 'warn', build: { outDir }, preview: { port: 0 } })
const address = server.resolvedUrls.local[0]

const browser = await chromium.launch({ executablePath: findChromium(), args: ['--js-flags=--expose-gc'] })
const phone = {
  viewport: { width: 390, height: 844 },
  permissions: ['geolocation'],
  geolocation: { longitude: 104, latitude: 30 },
}
const figures = [
  ['scripts and styles until the login form (kB, compressed)', await loginSize(await browser.newPage(phone))],
]

const page = await browser.newPage(phone)
await page.goto(`${address}bench/index.html`)
await page.evaluate(() => window.ready())
for (const name of await page.evaluate(() => window.names)) {
  figures.push([name, await page.evaluate(measured => window.measure(measured), name)])
}
await browser.close()
await server.close()

for (const [place, [name, figure]] of figures.entries()) {
  console.log(`${figure <= LIMITS[place] ? '✓' : '✗'} ${figure.toFixed(1).padStart(7)}  of ${LIMITS[place]}  ${name}`)
}

async function loginSize(login) {
  const sizes = []
  login.on('response', response => {
    if (/\.(js|css)$/.test(response.url())) sizes.push(response.body().then(body => gzipSync(body).length))
  })
  await login.goto(address)
  await login.getByRole('button', { name: '登录' }).waitFor()
  return (await Promise.all(sizes)).reduce((sum, size) => sum + size, 0) / 1000
}
