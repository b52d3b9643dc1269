import type { Routes } from '#platform'

export default {
  index: () => import('./Entry'),
  'pages/unsent_records': () => import('./UnsentRecords'),
  'pages/user-Resetpwd': () => import('./PasswordReset'),
} satisfies Routes

declare module '#platform' {
  interface ViewIds {
    client: 'index'
  }
}
