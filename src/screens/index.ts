import { addPlainRoutes, addRoutes, type Routes, type Unchecked } from '#platform'
import { withoutScreen } from './plain/addresses'

addPlainRoutes(withoutScreen, () => import('./plain/Plain'))

/** Each subject keeps the table of its own addresses; a table and a screen are loaded when they are first needed. */
const subjects = import.meta.glob<Routes>('./*/index.ts', { eager: true, query: '?late', import: 'default' })
for (const routes of Object.values(subjects)) addRoutes(routes)

declare module '#platform' {
  interface Subjects {
    plain: Record<(typeof withoutScreen)[number], Unchecked>
  }
}
