import { accessSync, constants, existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import { run, works } from './run.mjs'

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']

/** The browser that CHROMIUM names, or one of the system's own; nothing where the test library has to bring one. */
export function findChromium() {
  const folders = (process.env.PATH ?? '').split(delimiter)
  const candidates = [process.env.CHROMIUM ?? '', ...folders.flatMap(folder => NAMES.map(name => join(folder, name)))]
  return candidates.find(isProgram)
}

function isProgram(path) {
  try {
    accessSync(path, constants.X_OK)
    return path !== ''
  } catch {
    return false
  }
}

/** Installs a browser where none is found: the system's package on Debian, otherwise the test library's own. */
export function ensureChromium() {
  if (findChromium()) return
  const isRoot = process.getuid?.() === 0
  if (isRoot && existsSync('/etc/debian_version') && works('apt-get', 'update'))
    run('apt-get', 'install', '-y', 'chromium')
  else run('npx', 'playwright', 'install', 'chromium')
}
