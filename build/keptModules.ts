import type { Plugin } from 'vite'

/** Every test file starts the client anew from hundreds of modules. In a single run the browser needn't ask for them twice. */
export function keptModules(): Plugin {
  return {
    name: 'kept-modules',
    apply: () => process.argv.includes('run'),
    configureServer({ middlewares }) {
      middlewares.use((request, response, next) => {
        if (/^\/(src|tests|node_modules)\//.test(request.url ?? '')) {
          const set = response.setHeader.bind(response)
          response.setHeader = (name, value) => set(name, /^cache-control$/i.test(name) ? 'max-age=3600' : value)
        }
        next()
      })
    },
  }
}
