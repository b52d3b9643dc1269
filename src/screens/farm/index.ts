import type { Routes } from '#platform'

const routes = {
  'pages/scjllr_form': () => import('./ProductionForm'),
  'pages/shengchan_tab_table': () => import('./productionTable'),
} satisfies Routes

export default routes

declare module '#platform' {
  interface Subjects {
    farm: typeof routes
  }
}
