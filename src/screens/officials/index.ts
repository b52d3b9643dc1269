import type { Routes } from '#platform'

export default {
  'pages/glryxx_list_main': () => import('./OfficialsTabs'),
  'pages/glryxx_list_sub': () => import('./OfficialsList'),
  'pages/list_filter(glryxx)1': () => import('./TownFilter'),
} satisfies Routes
