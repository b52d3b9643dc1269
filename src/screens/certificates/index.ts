import type { Routes } from '#platform'

const routes = {
  'pages/jy_history_list': () => import('./HistoryList'),
  'pages/jy_history_listsub': () => import('./HistoryList'),
  'pages/jy_chuzheng_list_sub': () => import('./IssuedList'),
  'pages/jy_chuzheng_detail': () => import('./IssuingDetail'),
  'pages/jy_chose_djy_sub': () => import('./CertifiableList'),
} satisfies Routes

export default routes

declare module '#platform' {
  interface Subjects {
    certificates: typeof routes
  }
}
