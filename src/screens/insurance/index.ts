import type { Routes } from '#platform'

const routes = {
  'pages/yzda_bxba_form': () => import('./ReportForm'),
  'pages/yzda_bxba_list_sub': () => import('./ReportList'),
  'pages/yzda_bxba_detail': () => import('./ReportDetail'),
} satisfies Routes

export default routes

declare module '#platform' {
  interface Subjects {
    insurance: typeof routes
  }
}
