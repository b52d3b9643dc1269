import type { Routes } from '#platform'

const routes = {
  'pages/user-Register': () => import('./Register'),
} satisfies Routes

export default routes

declare module '#platform' {
  interface Subjects {
    registration: typeof routes
  }
}
