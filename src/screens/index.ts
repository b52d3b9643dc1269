import { addRoutes, type Routes } from '#platform'

/** Each subject keeps the table of its own addresses; every screen is loaded when it is first opened. */
const subjects = import.meta.glob<{ default: Routes }>('./*/index.ts', { eager: true })
for (const { default: routes } of Object.values(subjects)) addRoutes(routes)
addRoutes({}, () => import('./plain/Plain'))
