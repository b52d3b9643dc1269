import type { Routes } from '#platform'

const routes = {
  'pages/glryxx_list_main': () => import('./OfficialsTabs'),
  'pages/glryxx_list_sub': () => import('./OfficialsList'),
  'pages/list_filter(glryxx)1': () => import('./TownFilter'),
} satisfies Routes

export default routes

declare module '#platform' {
  interface Subjects {
    officials: typeof routes
  }
  interface ViewIds {
    glryxx_list_sub1: 'pages/glryxx_list_sub'
    glryxx_list_sub2: 'pages/glryxx_list_sub'
    glryxx_list_sub3: 'pages/glryxx_list_sub'
  }
}
