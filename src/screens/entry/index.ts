import type { Routes } from '#platform'

const routes = {
  index: () => import('./Entry'),
  'pages/user-Resetpwd': () => import('./PasswordReset'),
} satisfies Routes

export default routes

declare module '#platform' {
  interface Subjects {
    entry: typeof routes
  }
  interface ViewIds {
    client: 'index'
  }
}
