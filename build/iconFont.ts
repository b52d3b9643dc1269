import { createRequire } from 'node:module'
import type { Plugin } from 'vite'

const FACE = /@font-face\{[^}]*?base64,([^)]+)\)[^}]*\}/
const ICON = /\.van-icon-([\w-]+):before\{content:"\\(\w+)"\}/g

/**
 * The controls carry the font of all their icons inside a style sheet, where it is a quarter of what the login form waits
 * for. Here it becomes two files: the few icons that `code` names, and all of them for whoever draws another one.
 */
export function iconFont(code: () => string): Plugin {
  return {
    name: 'icon-font',
    apply: 'build',
    enforce: 'pre',
    async transform(styles, id) {
      if (!id.endsWith('/vant/es/icon/index.css') || !code()) return
      const whole = Buffer.from(FACE.exec(styles)?.[1] ?? this.error('the icons have no font'), 'base64')
      const face = (name: string, source: Buffer, range = ''): string => {
        const file = this.emitFile({ type: 'asset', name, source })
        return `@font-face{font-family:vant-icon;src:url(__VITE_ASSET__${file}__) format("woff2");${range}}`
      }
      const texts = new Set(code().match(/(?<=["'`])[a-z][\w-]*(?=["'`])/g))
      const points = [...styles.matchAll(ICON)].flatMap(([, name = '', point = '']) => (texts.has(name) ? [point] : []))
      const few = await subset(whole, points)
      // Of two faces with a character, browsers take the later one.
      const faces = [
        face('icons.woff2', whole),
        few && face('first-icons.woff2', few, `unicode-range:U+${points.join(',U+')}`),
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
    console.warn('The first screens will load all icons:', String(reason).split('\n')[0])
    return undefined
  }
}
