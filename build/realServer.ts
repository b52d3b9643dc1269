import type { Plugin } from 'vite'

/** Screens depend on it; every other service is off where it isn't set. */
const NEEDED = 'VITE_TERMS_OF_USE'

/** A build for a real server has the setting that it needs, and sends nothing to the stand-in. */
export function realServer(): Plugin {
  let isReal = false
  return {
    name: 'real-server',
    apply: 'build',
    configResolved({ env }) {
      isReal = !!env.VITE_DIRECTORY_SERVER
      if (isReal && !env[NEEDED]) throw new Error(`A build for a real server also needs ${NEEDED}`)
    },
    generateBundle(_, bundle) {
      const file =
        isReal && Object.values(bundle).find(made => made.type === 'chunk' && made.code.includes('/stand-in/'))
      if (file) this.error(`${file.fileName} holds an address of the stand-in`)
    },
  }
}
