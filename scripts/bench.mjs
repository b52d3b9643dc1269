// Builds the client, takes every measure in bench/, and fails when a figure is over its limit.
// `npm run bench -- cold list` takes only those with one of these words in the name of their file.
import { readdirSync } from 'node:fs'
import { ensureChromium, findChromium } from './chromium.mjs'
import { installPackages } from './run.mjs'

installPackages()
ensureChromium()
const { chromium } = await import('playwright')
const { build, preview } = await import('vite')

const PHONE = {
  viewport: { width: 390, height: 844 },
  permissions: ['geolocation'],
  geolocation: { longitude: 104, latitude: 30 },
  // Copying the client would go on beside what is measured.
  serviceWorkers: 'block',
}

const words = process.argv.slice(2).map(word => word.toLowerCase())
const isWanted = file => !words.length || words.some(word => file.toLowerCase().includes(word))
const browser = await chromium.launch({ executablePath: findChromium(), args: ['--js-flags=--expose-gc'] })
let taken = 0

// These use the client as users get it.
await measureAll('outside', ['index.html'], [false], async (file, page, address) =>
  (await import(`../bench/outside/${file}`)).default(page, address),
)
// These run as a part of it, and once more as on a cheap phone.
await measureAll('inside', ['index.html', 'bench/index.html'], [false, true], async (file, page, address, slow) => {
  await page.goto(`${address}bench/index.html`)
  if (slow) await (await page.context().newCDPSession(page)).send('Emulation.setCPUThrottlingRate', { rate: 4 })
  return page.evaluate(asked => window.take(...asked), [file, slow])
})
await browser.close()
if (!taken) report(false, 'no such measure')

async function measureAll(folder, input, slowness, take) {
  const files = readdirSync(`bench/${folder}`).filter(isWanted)
  if (!files.length) return
  const outDir = 'node_modules/.bench'
  await build({ logLevel: 'warn', build: { outDir, emptyOutDir: true, rolldownOptions: { input } } })
  const server = await preview({ logLevel: 'warn', build: { outDir }, preview: { port: 0 } })
  for (const [file, slow] of slowness.flatMap(slow => files.map(file => [file, slow]))) {
    const page = await browser.newPage(PHONE)
    const patience = setTimeout(() => page.close(), 120_000)
    try {
      for (const { name, limit, figure } of await take(file, page, server.resolvedUrls.local[0], slow)) {
        report(figure <= limit, `${figure.toFixed(1).padStart(7)} of ${String(limit).padEnd(4)} ${name}`)
      }
    } catch (reason) {
      report(false, `${file}: ${reason.message}`)
    }
    taken++
    clearTimeout(patience)
    await page.close()
  }
  await server.close()
}

function report(holds, text) {
  console.log(holds ? '✓' : '✗', text)
  if (!holds) process.exitCode = 1
}
