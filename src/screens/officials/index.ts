import type { Routes } from '#platform'

export default {
  'pages/glryxx_list_main': () => import('./OfficialsTabs'),
  'pages/glryxx_list_sub': () => import('./OfficialsList'),
  'pages/list_filter(glryxx)1': () => import('./TownFilter'),
} satisfies Routes

declare module '#platform' {
  interface ViewIds {
    glryxx_list_sub1: 'pages/glryxx_list_sub'
    glryxx_list_sub2: 'pages/glryxx_list_sub'
    glryxx_list_sub3: 'pages/glryxx_list_sub'
  }
}
