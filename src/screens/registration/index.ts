import type { Routes } from '#platform'

export default {
  'pages/user-Register': () => import('./Register'),
} satisfies Routes
