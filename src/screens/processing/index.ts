import type { Routes } from '#platform'

const routes = {
  'pages/jy_shenbao_form_detail': () => import('./Processing'),
} satisfies Routes

export default routes

declare module '#platform' {
  interface Subjects {
    processing: typeof routes
  }
}
