import { addPlainRoutes, addRoutes, type Routes, type Unchecked } from '#platform'
import { withoutScreen } from './plain/addresses'

addPlainRoutes(withoutScreen, () => import('./plain/Plain'))

/** Each subject keeps the table of its own addresses; a table and a screen are loaded when they are first needed. */
const subjects = import.meta.glob<Routes>('./*/index.ts', { eager: true, query: '?late', import: 'default' })
for (const routes of Object.values(subjects)) addRoutes(routes)

declare module '#platform' {
  interface Subjects {
    account: typeof import('./account').default
    areas: typeof import('./areas').default
    certificates: typeof import('./certificates').default
    checkpoints: typeof import('./checkpoints').default
    containers: typeof import('./containers').default
    counterparts: typeof import('./counterparts').default
    declaration: typeof import('./declaration').default
    entry: typeof import('./entry').default
    farm: typeof import('./farm').default
    feedback: typeof import('./feedback').default
    information: typeof import('./information').default
    insurance: typeof import('./insurance').default
    manure: typeof import('./manure').default
    menus: typeof import('./menus').default
    officials: typeof import('./officials').default
    processing: typeof import('./processing').default
    scanner: typeof import('./scanner').default
    signature: typeof import('./signature').default
    slaughter: typeof import('./slaughter').default
    statistics: typeof import('./statistics').default
    supervision: typeof import('./supervision').default
    vaccination: typeof import('./vaccination').default
    vehicles: typeof import('./vehicles').default
    vetDrugs: typeof import('./vetDrugs').default
    plain: Record<(typeof withoutScreen)[number], Unchecked>
  }
}
