import type { Routes } from '#platform'

export default {
  'pages/cp_list_main': () => import('./CounterpartList'),
  'pages/cp_list_main_yzh': () => import('./CounterpartList'),
} satisfies Routes
