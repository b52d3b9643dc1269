import { readFileSync } from 'node:fs'
import { defineConfig } from 'playwright/test'
import { findChromium } from './scripts/chromium.mjs'

const FOLDER = 'node_modules/.built'

/** The policy that the documentation recommends to web servers, in several lines there. */
const [, policy = ''] =
  /Content-Security-Policy.*?\n\n(.*?)\n\n/s.exec(readFileSync('docs/real-server.md', 'utf8')) ?? []

/** The tests of the client as users get it: built, served, and loaded by a browser. */
export default defineConfig({
  testDir: 'tests/built',
  outputDir: `${FOLDER}/failures`,
  reporter: 'dot',
  workers: 1,
  // Nothing waits for the clock, so these only say when a slow machine is given up.
  timeout: 900_000,
  expect: { timeout: 60_000 },
  webServer: {
    // Its folder and port are its own, so it can run beside `npm start`.
    command: `npx vite build --logLevel warn --outDir ${FOLDER}/client && npx vite preview --port 0 --outDir ${FOLDER}/client --bypass-lock`,
    env: { FORCE_COLOR: '0', NO_COLOR: '1', CONTENT_SECURITY_POLICY: policy.replaceAll(/\s+/g, ' ').trim() },
    // The address that it prints becomes that of the tests.
    wait: { stdout: /(?<playwright_test_base_url>http:\S+)/ },
    timeout: 600_000,
  },
  use: {
    launchOptions: { executablePath: findChromium(), args: ['--disable-background-networking'] },
    viewport: { width: 390, height: 844 },
    locale: 'zh-CN',
    hasTouch: true,
    permissions: ['geolocation'],
    geolocation: { longitude: 104.06, latitude: 30.67 },
    contextOptions: { reducedMotion: 'reduce' },
    actionTimeout: 60_000,
    screenshot: 'only-on-failure',
  },
})
