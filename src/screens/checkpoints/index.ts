import type { Routes } from '#platform'

const routes = {
  'pages/qov/fzzw_list_glfy_main': () => import('./RoadCheckFrame'),
  'pages/qov/fzzw_list_glfy': () => import('./RoadCheckList'),
} satisfies Routes

export default routes

declare module '#platform' {
  interface Subjects {
    checkpoints: typeof routes
  }
}
