import type { Routes } from '#platform'

const routes = {
  'tzpages/xiaodu_form': () => import('./DisinfectionForm'),
} satisfies Routes

export default routes

declare module '#platform' {
  interface Subjects {
    slaughter: typeof routes
  }
}
