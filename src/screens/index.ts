import { addPlainRoutes, addRoutes, type Routes, type Unchecked } from '#platform'
import { withoutScreen } from './plain/addresses'

addPlainRoutes(withoutScreen, () => import('./plain/Plain'))

/** Each subject keeps the table of its own addresses; every screen is loaded when it is first opened. */
const subjects = import.meta.glob<{ default: Routes }>('./*/index.ts', { eager: true })
for (const { default: routes } of Object.values(subjects)) addRoutes(routes)

declare module '#platform' {
  interface Subjects {
    plain: Record<(typeof withoutScreen)[number], Unchecked>
  }
}
