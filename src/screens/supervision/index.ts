import type { Routes } from '#platform'

const routes = {
  'pages/richang_form': () => import('./daily/InspectionForm'),
  'pages/richang_form_detail2': () => import('./daily/SubmittedInspection'),
  'pages/richang_form_detail_dchc': () => import('./daily/InspectionReview'),
  'pages/chose_tb_preview': () => import('./daily/TablePreview'),
} satisfies Routes

export default routes

declare module '#platform' {
  interface Subjects {
    supervision: typeof routes
  }
}
