import { createHash } from 'node:crypto'
import { readdirSync, readFileSync, statSync } from 'node:fs'
import { join, resolve } from 'node:path'
import type { Plugin } from 'vite'
import { firstFiles } from './firstRoad.ts'
import { NOTICES } from './notices.ts'

const WORKER = resolve(import.meta.dirname, 'offlineWorker.js')

/** Puts a worker beside the client that keeps all its files on the phone: there is no network in many a pen. */
export function offlineCopy(): Plugin {
  let base = '/'
  let publicDir = ''
  return {
    name: 'offline-copy',
    apply: 'build',
    configResolved(config) {
      base = config.base
      publicDir = config.publicDir
    },
    generateBundle: {
      order: 'post',
      handler(_, bundle) {
        const page = bundle['index.html']
        if (page?.type !== 'asset') return this.error('no page to copy')
        const made = Object.keys(bundle).filter(name => !name.endsWith('.html') && name !== NOTICES)
        const copied = readdirSync(publicDir, { recursive: true, encoding: 'utf8' }).filter(name =>
          statSync(join(publicDir, name)).isFile(),
        )
        const version = createHash('sha256').update(page.source).update(made.join())
        for (const name of copied) version.update(readFileSync(join(publicDir, name)))
        const VERSION = version.digest('hex').slice(0, 12)
        page.source = String(page.source).replace('</head>', `<meta name="client-version" content="${VERSION}">$&`)
        const named = {
          BASE: base,
          VERSION,
          PAGE: page.source,
          FILES: [...new Set([...firstFiles(bundle), ...made, ...copied])].map(
            name => base + name.replaceAll('\\', '/'),
          ),
        }
        const constants = Object.entries(named).map(([name, value]) => `const ${name} = ${JSON.stringify(value)}\n`)
        this.emitFile({
          type: 'asset',
          fileName: 'worker.js',
          source: constants.join('') + readFileSync(WORKER, 'utf8'),
        })
      },
    },
  }
}
