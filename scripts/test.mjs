import { ensureChromium } from './chromium.mjs'
import { installPackages, run } from './run.mjs'

installPackages()
ensureChromium()
run('npx', 'vitest', 'run', ...process.argv.slice(2))
