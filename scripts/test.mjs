// Runs the tests of the source, and then those of the built client.
// `npm test -- FILE…` runs only these of the first kind, `npm test -- built` only the second kind.
import { ensureChromium } from './chromium.mjs'
import { installPackages, run } from './run.mjs'

installPackages()
ensureChromium()
const wanted = process.argv.slice(2)
const onlyBuilt = wanted[0] === 'built'
if (!onlyBuilt) run('npx', 'vitest', 'run', ...wanted)
if (onlyBuilt || !wanted.length) run('npx', 'playwright', 'test', ...wanted.slice(1))
