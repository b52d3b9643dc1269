import type { Routes } from '#platform'

export default {
  index: () => import('./Entry'),
  'pages/user-Resetpwd': () => import('./PasswordReset'),
} satisfies Routes

declare module '#platform' {
  interface ViewIds {
    client: 'index'
  }
}
