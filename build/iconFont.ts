import { createRequire } from 'node:module'
import type { Plugin } from 'vite'

const FACE = /@font-face\{[^}]*?base64,([^)]+)\)[^}]*\}/
const ICON = /\.van-icon-([\w-]+):before\{content:"\\(\w+)"\}/g

/**
 * The controls carry the font of all their icons inside a style sheet, where it is a quarter of what the login form waits
 * for. Here only the icons stay that `code` names in full. In a file of its own the font would come late on a bad network,
 * and until then browsers draw crossed boxes.
 */
export function iconFont(code: () => string): Plugin {
  return {
    name: 'icon-font',
    apply: 'build',
    enforce: 'pre',
    async transform(styles, id) {
      if (!id.endsWith('/vant/es/icon/index.css') || !code()) return
      const whole = Buffer.from(FACE.exec(styles)?.[1] ?? this.error('the icons have no font'), 'base64')
      // Before `in` stands the name of a property.
      const texts = new Set(code().match(/(?<=["'`])[a-z][\w-]*(?=["'`](?! in ))/g))
      let characters = ''
      const rules = styles.replace(ICON, (rule, name: string, point: string) => {
        if (!texts.has(name)) return ''
        characters += String.fromCodePoint(Number.parseInt(point, 16))
        return rule
      })
      const font = (await subset(whole, characters)).toString('base64')
      const face = `@font-face{font-family:vant-icon;src:url(data:font/woff2;base64,${font}) format("woff2")}`
      return { code: rules.replace(FACE, face), map: null }
    },
  }
}

/** The client looks the same with the whole font, so a failure here doesn't stop a build. */
async function subset(font: Buffer, characters: string): Promise<Buffer> {
  try {
    return await createRequire(import.meta.url)('subset-font')(font, characters, { targetFormat: 'woff2' })
  } catch (reason) {
    console.warn('The client will load all icons:', String(reason).split('\n')[0])
    return font
  }
}
