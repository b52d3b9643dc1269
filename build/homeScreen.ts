import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Plugin, ResolvedConfig } from 'vite'
import { DEFAULT_EDITION, type Edition, type EditionFlag, editions } from '../src/editions.ts'

const MANIFEST = 'manifest.webmanifest'

/**
 * Gives the page the name and logo of its edition, and lets it be put on the home screen: only there do browsers promise
 * to keep what it has stored.
 */
export function homeScreen(): Plugin {
  let config: ResolvedConfig
  let flag: EditionFlag
  let edition: Edition
  return {
    name: 'home-screen',
    configResolved(resolved) {
      config = resolved
      flag = config.env.VITE_EDITION ?? DEFAULT_EDITION
      edition = editions[flag]
      if (!edition) throw new Error(`VITE_EDITION has to be one of ${Object.keys(editions).join(', ')}`)
    },
    /** The names, texts and addresses of all other editions stay out of the client. */
    load(id) {
      if (config.command !== 'build' || !id.endsWith('/src/editions.ts')) return undefined
      return `
        export const DEFAULT_EDITION = ${JSON.stringify(flag)}
        export const editions = ${JSON.stringify({ [flag]: edition })}`
    },
    transformIndexHtml() {
      const link = (rel: string, file: string) =>
        ({ tag: 'link', attrs: { rel, href: config.base + file }, injectTo: 'head' }) as const
      return [
        { tag: 'title', children: edition.appName, injectTo: 'head' },
        link('icon', edition.logoPath),
        link('apple-touch-icon', edition.logoPath),
        ...(config.command === 'build' ? [link('manifest', MANIFEST)] : []),
      ]
    },
    generateBundle() {
      const logo = readFileSync(join(config.publicDir, edition.logoPath))
      const manifest = {
        name: edition.appName,
        short_name: edition.appName,
        lang: 'zh-CN',
        start_url: '.',
        scope: '.',
        display: 'standalone',
        theme_color: '#ffffff',
        background_color: '#ffffff',
        // A PNG tells its width and height at these places.
        icons: [
          { src: edition.logoPath, type: 'image/png', sizes: `${logo.readUInt32BE(16)}x${logo.readUInt32BE(20)}` },
        ],
      }
      this.emitFile({ type: 'asset', fileName: MANIFEST, source: JSON.stringify(manifest) })
    },
  }
}
