import { readFileSync } from 'node:fs'
import { resolve } from 'node:path'
import type { Plugin } from 'vite'

/** Stands beside the client on the web server. Phones don't copy it. */
export const NOTICES = 'licenses.md'

/** Stand in files of their own, which the bundler doesn't look for. */
const FURTHER = ['echarts/NOTICE', 'echarts/licenses/LICENSE-d3']

/** Has no file at all in the package that contains it. */
const ZXING = `
## ZXing-C++ (Apache-2.0)

Copyright of the ZXing-C++ authors. It is a part of zxing-wasm, under the Apache License 2.0 as it stands above.
`

/** Puts the notices of all packages that the client contains beside it, as they ask for in every copy. */
export function notices(): Plugin {
  return {
    name: 'notices',
    apply: 'build',
    config: () => ({ build: { license: { fileName: NOTICES } } }),
    generateBundle: {
      order: 'post',
      handler(_, bundle) {
        const listed = bundle[NOTICES]
        if (listed?.type !== 'asset') return this.error('no notices of packages')
        const texts = FURTHER.map(
          file =>
            `\n## ${file}\n\n${readFileSync(resolve(import.meta.dirname, '../node_modules', file), 'utf8').trim()}\n`,
        )
        listed.source = [listed.source, ...texts, ZXING].join('')
      },
    },
  }
}
