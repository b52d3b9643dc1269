import type { Routes } from '#platform'

const routes = {
  'pages/cp_list_main': () => import('./CounterpartList'),
  'pages/cp_list_main_yzh': () => import('./CounterpartList'),
} satisfies Routes

export default routes

declare module '#platform' {
  interface Subjects {
    counterparts: typeof routes
  }
}
