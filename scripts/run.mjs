import { spawnSync } from 'node:child_process'
import { existsSync, statSync } from 'node:fs'
import { dirname } from 'node:path'
import { fileURLToPath } from 'node:url'

const root = dirname(dirname(fileURLToPath(import.meta.url)))
process.chdir(root)

/** Runs a program and ends with it when it fails. */
export const run = (...command) => runAll(command)

/** Runs one program after the other, and ends after the last one when any has failed. */
export function runAll(...commands) {
  const failed = commands.filter(([program, ...args]) => {
    const { status, error } = spawnSync(program, args, { stdio: 'inherit', shell: process.platform === 'win32' })
    if (error) console.error(error.message)
    return status !== 0
  })
  for (const command of failed) console.error(`failed: ${command.join(' ')}`)
  if (failed.length) process.exit(1)
}

/** Whether a program ends well; says nothing. */
export const works = (program, ...args) => spawnSync(program, args, { stdio: 'ignore' }).status === 0

/** Installs the packages when there are none yet, or others than the lock file names. */
export function installPackages() {
  const installed = 'node_modules/.package-lock.json'
  if (existsSync(installed) && statSync(installed).mtimeMs >= statSync('package-lock.json').mtimeMs) return
  run('npm', 'ci', '--no-audit', '--no-fund')
}
