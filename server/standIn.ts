import { fileURLToPath } from 'node:url'
import { type Connect, type Plugin, runnerImport } from 'vite'

const FOLDER = fileURLToPath(new URL('.', import.meta.url))

const load = async () => (await runnerImport<typeof import('./core/serve')>(`${FOLDER}core/serve.ts`)).module

/**
 * Answers in place of all the servers that the client talks to, in development, preview and tests. Only tests may also ask what
 * arrived, or have it fail: others would lead the next login elsewhere.
 */
export function standIn({ isTested = false } = {}): Plugin {
  let loaded: ReturnType<typeof load> | undefined
  const attach = async ({ middlewares }: { middlewares: Connect.Server }): Promise<void> => {
    loaded ??= load()
    await loaded
    middlewares.use((request, response, next) => {
      if (!request.url?.startsWith('/stand-in/')) return next()
      loaded ??= load()
      loaded.then(({ serve }) => serve(request, response, isTested)).catch(next)
    })
  }
  return {
    name: 'stand-in-server',
    configureServer: attach,
    configurePreviewServer: attach,
    watchChange(file) {
      if (file.startsWith(FOLDER)) loaded = undefined
    },
  }
}
