import type { Routes } from '#platform'

export default {
  setting: () => import('./Settings'),
  info: () => import('./About'),
  'pages/user-Editpwd': () => import('./PasswordForm'),
  'pages/user-Edittel': () => import('./PhoneForm'),
  'pages/user-Register': () => import('./Register'),
} satisfies Routes
