import type { Routes } from '../../platform'

export default {
  'pages/user-Register': () => import('./Register'),
  'pages/sy/agreement_title': () => import('./Agreement'),
} satisfies Routes
