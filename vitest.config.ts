import { playwright } from '@vitest/browser-playwright'
import { defineConfig } from 'vitest/config'
import { keptModules } from './build/keptModules.ts'
import { findChromium } from './scripts/chromium.mjs'
import { standIn } from './server/standIn.ts'
import { PATIENCE } from './tests/patience.ts'
import { define, plugins } from './vite.config.ts'

const GIVEN_UP = 600_000

export default defineConfig({
  plugins: [...plugins, standIn({ isTested: true }), keptModules()],
  define: { ...define, 'process.env.NODE_ENV': '"development"' },
  resolve: { dedupe: ['vue'] },
  optimizeDeps: {
    include: [
      'vue',
      'vant',
      'idb-keyval',
      'gcoord',
      'dayjs',
      'js-md5',
      'dompurify',
      'sql.js',
      'barcode-detector/ponyfill',
      'leaflet',
      'echarts/charts',
      'echarts/components',
      'echarts/core',
      'echarts/features',
      'echarts/renderers',
      'axe-core',
    ],
  },
  test: {
    include: ['{src,server,tests}/**/*.test.{ts,tsx}'],
    setupFiles: ['tests/setup.ts'],
    reporters: ['dot'],
    silent: 'passed-only',
    // Each step has its own limit, so these are only for what never ends: a busy machine takes minutes for a long road.
    testTimeout: GIVEN_UP,
    hookTimeout: GIVEN_UP,
    expect: { poll: { timeout: PATIENCE } },
    browser: {
      enabled: true,
      headless: true,
      screenshotFailures: false,
      connectTimeout: GIVEN_UP,
      viewport: { width: 390, height: 844 },
      provider: playwright({
        actionTimeout: PATIENCE,
        launchOptions: { executablePath: findChromium(), args: ['--disable-background-networking'] },
        contextOptions: {
          locale: 'zh-CN',
          reducedMotion: 'reduce',
          permissions: ['geolocation'],
          geolocation: { longitude: 104.06, latitude: 30.67 },
          hasTouch: true,
        },
      }),
      instances: [{ browser: 'chromium' }],
    },
  },
})
