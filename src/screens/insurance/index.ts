import type { Routes } from '#platform'

export default {
  'pages/yzda_bxba_form': () => import('./ReportForm'),
  'pages/yzda_bxba_list_sub': () => import('./ReportList'),
  'pages/yzda_bxba_detail': () => import('./ReportDetail'),
} satisfies Routes
