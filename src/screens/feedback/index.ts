import type { Routes } from '#platform'

const routes = {
  'pages/feedback_form': () => import('./FeedbackForm'),
  'pages/feedback_list': () => import('./FeedbackList'),
  'pages/feedback_detail': () => import('./FeedbackDetail'),
} satisfies Routes

export default routes

declare module '#platform' {
  interface Subjects {
    feedback: typeof routes
  }
}
