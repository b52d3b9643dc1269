import { installPackages, run } from './run.mjs'

installPackages()
run('npx', 'vite', 'build', '--logLevel', 'warn')
run('npx', 'vite', 'preview', '--port', process.env.PORT ?? '4173')
