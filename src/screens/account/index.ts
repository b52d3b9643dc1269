import type { Routes } from '#platform'

const routes = {
  setting: () => import('./Settings'),
  info: () => import('./About'),
  'pages/user-Editpwd': () => import('./PasswordForm'),
  'pages/user-Edittel': () => import('./PhoneForm'),
  'pages/user-Register': () => import('./Register'),
} satisfies Routes

export default routes

declare module '#platform' {
  interface Subjects {
    account: typeof routes
  }
}
