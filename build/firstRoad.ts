import { resolve } from 'node:path'
import { build, normalizePath, type Plugin, type Rolldown } from 'vite'
import { iconFont } from './iconFont.ts'

/** The way from an empty phone to a farmer's declaration, by the screens that each stage opens. */
const STAGES = {
  start: ['main.ts', 'screens/entry/Entry.tsx'],
  home: ['screens/entry/Main.tsx', 'screens/menus/home.ts', 'screens/menus/todo.ts'],
  declaring: [
    'screens/menus/quarantine.ts',
    'screens/containers/ListContainer.tsx',
    'screens/declaration/DeclarationForm.tsx',
  ],
}

const SURVEY = 'survey'

/**
 * Packs what a phone needs first into one script and one style sheet for each stage. Left alone, the bundler makes a file
 * for every combination of screens that share something, and each new screen would cut this way into more pieces.
 * What a stage needs is known only after unused code has been dropped, so the client is built twice.
 */
export function firstRoad(): Plugin[] {
  let code = ''
  const stages: Plugin = {
    name: 'first-road',
    apply: 'build',
    async config({ plugins }, { mode }) {
      if (plugins?.some(plugin => (plugin as Plugin | undefined)?.name === SURVEY)) return
      const chunks = await survey(mode)
      const stageOf = new Map<string, string>()
      for (const [stage, screens] of Object.entries(STAGES)) {
        for (const chunk of neededBy(screens, chunks)) {
          for (const id of chunk.moduleIds) if (!stageOf.has(id)) stageOf.set(id, stage)
        }
      }
      // Other packages draw no icons, but use words that are names of some.
      const modules = chunks.flatMap(chunk => Object.entries(chunk.modules))
      code = modules.map(([id, { code }]) => (/\/(src|vant)\//.test(id) ? code : '')).join('')
      const groups = Object.keys(STAGES).map(name => ({ name, test: (id: string) => stageOf.get(id) === name }))
      const codeSplitting = { groups, includeDependenciesRecursively: false }
      // What the bundler would fold by itself is folded already.
      const checks = { ineffectiveChunkOptimization: false }
      return { build: { rolldownOptions: { preserveEntrySignatures: false, checks, output: { codeSplitting } } } }
    },
  }
  return [stages, iconFont(() => code)]
}

/** The files that a phone needs first, in their order. */
export function firstFiles(bundle: Rolldown.OutputBundle): string[] {
  const chunks = Object.values(bundle).filter(file => file.type === 'chunk')
  const needed = Object.values(STAGES).flatMap(screens => [...neededBy(screens, chunks)])
  return needed.flatMap(({ fileName, viteMetadata }) => [fileName, ...(viteMetadata?.importedCss ?? [])])
}

async function survey(mode: string): Promise<Rolldown.OutputChunk[]> {
  const chunks: Rolldown.OutputChunk[] = []
  // Later, those that hold only styles are gone.
  const generateBundle = {
    order: 'pre',
    handler: (_: unknown, bundle: Rolldown.OutputBundle) =>
      void chunks.push(...Object.values(bundle).filter(file => file.type === 'chunk')),
  } as const
  await build({
    mode,
    logLevel: 'error',
    plugins: [{ name: SURVEY, generateBundle }],
    build: { write: false, minify: false, reportCompressedSize: false },
  })
  return chunks
}

function neededBy(screens: string[], chunks: Rolldown.OutputChunk[]): Set<Rolldown.OutputChunk> {
  const needed = new Set<Rolldown.OutputChunk>()
  const tables = screens.flatMap(screen => screen.match(/^screens\/\w+/)?.map(subject => `${subject}/index.ts`) ?? [])
  for (const screen of [...screens, ...tables]) {
    const id = normalizePath(resolve(import.meta.dirname, '../src', screen))
    const own = chunks.find(chunk => chunk.moduleIds.includes(id))
    if (own) needed.add(own)
    else console.warn(`build/firstRoad.ts names ${screen}, which is no part of the client`)
  }
  for (const { imports } of needed) for (const chunk of chunks) if (imports.includes(chunk.fileName)) needed.add(chunk)
  return needed
}
