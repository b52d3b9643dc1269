import type { Routes } from '#platform'

export default {
  'pages/index-list-todo': () => import('./todo'),
} satisfies Routes
