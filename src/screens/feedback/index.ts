import type { Routes } from '#platform'

export default {
  'pages/feedback_form': () => import('./FeedbackForm'),
  'pages/feedback_list': () => import('./FeedbackList'),
  'pages/feedback_detail': () => import('./FeedbackDetail'),
} satisfies Routes
