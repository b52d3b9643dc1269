import type { Routes } from '#platform'

const routes = {
  'pages/scjllr_form': () => import('./ProductionForm'),
} satisfies Routes

export default routes

declare module '#platform' {
  interface Subjects {
    farm: typeof routes
  }
}
