// Runs the tests of the source, and then those of the built client, also when one of the first kind has failed.
// `npm test -- FILE…` runs only these of the first kind, `npm test -- built` only the second kind.
import { ensureChromium } from './chromium.mjs'
import { installPackages, runAll } from './run.mjs'

installPackages()
ensureChromium()
const wanted = process.argv.slice(2)
const ofSource = ['npx', 'vitest', 'run', ...wanted]
const ofBuilt = ['npx', 'playwright', 'test', ...wanted.slice(1)]
if (wanted[0] === 'built') runAll(ofBuilt)
else if (wanted.length) runAll(ofSource)
else runAll(ofSource, ofBuilt)
