import { readFile } from 'node:fs/promises'
import { type ESTree, type Plugin, parseSync } from 'vite'

const QUERY = '?late'

/**
 * `index.ts?late` is a subject's table by its addresses alone: the table itself, with the names of all the files behind
 * it, is fetched when the first of its screens is opened. So the start doesn't grow with the client.
 */
export function lateTables(): Plugin {
  return {
    name: 'late-tables',
    enforce: 'pre',
    async load(id) {
      if (!id.endsWith(QUERY)) return
      const file = id.slice(0, -QUERY.length)
      this.addWatchFile(file)
      const addresses = addressesIn(parseSync(file, await readFile(file, 'utf8')).program)
      if (!addresses) return "export { default } from './index.ts'"
      return `
        const late = address => [address, async () => (await import('./index.ts')).default[address]()]
        export default Object.fromEntries(${JSON.stringify(addresses)}.map(late))`
    },
  }
}

/** The keys of `export default { … }`; nothing for a table that has to run before they are known. */
function addressesIn({ body }: ESTree.Program): string[] | undefined {
  const table = body.find(statement => statement.type === 'ExportDefaultDeclaration')?.declaration
  const rows = table?.type === 'TSSatisfiesExpression' ? table.expression : table
  if (rows?.type !== 'ObjectExpression') return undefined
  const keys = rows.properties.map(row => {
    if (row.type !== 'Property' || row.computed) return undefined
    return row.key.type === 'Literal' ? String(row.key.value) : (row.key as { name: string }).name
  })
  return keys.every(key => key !== undefined) ? keys : undefined
}
