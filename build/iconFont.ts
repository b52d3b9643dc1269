import { createRequire } from 'node:module'
import type { Plugin } from 'vite'

const FACE = /@font-face\{[^}]*?base64,([^)]+)\)[^}]*\}/
const ICON = /\.van-icon-([\w-]+):before\{content:"\\(\w+)"\}/g

/**
 * The controls carry the font of all their icons inside a style sheet, where it is a quarter of what the login form waits
 * for. Here only the icons that `code` names stay there: from a file of their own they would come late on a bad network, and
 * until then be drawn as crossed boxes. Such a file has all of them, for a name that is put together at run time.
 */
export function iconFont(code: () => string): Plugin {
  return {
    name: 'icon-font',
    apply: 'build',
    enforce: 'pre',
    async transform(styles, id) {
      if (!id.endsWith('/vant/es/icon/index.css') || !code()) return
      const whole = Buffer.from(FACE.exec(styles)?.[1] ?? this.error('the icons have no font'), 'base64')
      const face = (address: string, range = ''): string =>
        `@font-face{font-family:vant-icon;src:url(${address}) format("woff2");${range}}`
      const texts = new Set(code().match(/(?<=["'`])[a-z][\w-]*(?=["'`])/g))
      const points = [...styles.matchAll(ICON)].flatMap(([, name = '', point = '']) => (texts.has(name) ? [point] : []))
      const named = await subset(whole, points)
      const file = this.emitFile({ type: 'asset', name: 'icons.woff2', source: whole })
      // Of two faces with a character, browsers take the later one.
      const faces = [
        face(`__VITE_ASSET__${file}__`),
        named && face(`data:font/woff2;base64,${named.toString('base64')}`, `unicode-range:U+${points.join(',U+')}`),
      ]
      return { code: styles.replace(FACE, faces.join('')), map: null }
    },
  }
}

/** The client looks the same without the small font, so a failure here doesn't stop a build. */
async function subset(font: Buffer, points: string[]): Promise<Buffer | undefined> {
  try {
    const characters = String.fromCodePoint(...points.map(point => Number.parseInt(point, 16)))
    return await createRequire(import.meta.url)('subset-font')(font, characters, { targetFormat: 'woff2' })
  } catch (reason) {
    console.warn('The client will load all icons:', String(reason).split('\n')[0])
    return undefined
  }
}
