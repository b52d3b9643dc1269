import type { Routes } from '#platform'

export default {
  'pages/jy_shenbao_form_detail': () => import('./Processing'),
} satisfies Routes
