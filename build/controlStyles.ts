/*
 * Looks in each source file for names imported or exported from vant, finds the folder of each
 * control, and puts imports of the styles listed there before the code.
 */
import { existsSync, readFileSync } from 'node:fs'
import { dirname, resolve } from 'node:path'
import type { Plugin } from 'vite'

const CONTROLS = resolve(import.meta.dirname, '../node_modules/vant/es')

/** Brings each control's own styles along where it is imported, so that a screen loads only what it draws. */
export function controlStyles(): Plugin {
  return {
    name: 'control-styles',
    transform(code, id) {
      if (!/\/src\/.*\.tsx?$/.test(id)) return
      const names = [...code.matchAll(/(?:im|ex)port\s*\{([^}]*)\}\s*from\s*['"]vant['"]/g)].flatMap(([, list = '']) =>
        list.split(','),
      )
      // The part after "as" is cut off, since the folder follows the control's own name. The set
      // keeps a style that several controls share from being imported twice.
      const styles = new Set(names.flatMap(name => stylesOf(folderOf(name.trim().replace(/\s+as\s.*/s, '')))))
      return styles.size
        ? { code: `${[...styles].map(file => `import ${JSON.stringify(file)}\n`).join('')}${code}`, map: null }
        : undefined
    },
  }
}

/**
 * showToast becomes toast, and DatePicker becomes date-picker.
 */
const folderOf = (name: string): string =>
  name
    .replace(/^(show|close)(?=[A-Z])/, '')
    .replace(/(?!^)([A-Z])/g, '-$1')
    .toLowerCase()

function stylesOf(control: string): string[] {
  const list = resolve(CONTROLS, control, 'style/index.mjs')
  // A trailing comma leaves an empty name, and some names have no folder with styles; both add
  // nothing.
  if (!control || !existsSync(list)) return []
  return [...readFileSync(list, 'utf8').matchAll(/import "(.+?)"/g)].map(([, file = '']) =>
    resolve(dirname(list), file),
  )
}
