import type { Plugin } from 'vite'

/** Screens depend on these; every other service is off where it isn't set. */
const NEEDED = ['VITE_INSURANCE_SERVER', 'VITE_TERMS_OF_USE']

/** A build for a real server has all the settings that it needs, and sends nothing to the stand-in. */
export function realServer(): Plugin {
  let isReal = false
  return {
    name: 'real-server',
    apply: 'build',
    configResolved({ env }) {
      isReal = !!env.VITE_DIRECTORY_SERVER
      const missing = NEEDED.filter(name => !env[name])
      if (isReal && missing.length) throw new Error(`A build for a real server also needs ${missing.join(' and ')}`)
    },
    generateBundle(_, bundle) {
      const file =
        isReal && Object.values(bundle).find(made => made.type === 'chunk' && made.code.includes('/stand-in/'))
      if (file) this.error(`${file.fileName} holds an address of the stand-in`)
    },
  }
}
