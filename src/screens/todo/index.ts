import type { Routes } from '#platform'

const routes = {
  'pages/index-list-todo': () => import('./todo'),
} satisfies Routes

export default routes

declare module '#platform' {
  interface Subjects {
    todo: typeof routes
  }
}
