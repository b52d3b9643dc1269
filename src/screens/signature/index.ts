import type { Routes } from '#platform'

const signature = () => import('./Signature')

const routes = {
  maobi: signature,
  'pages/maobi': signature,
  'pages/qov/maobi': signature,
  'pages/fw/maobi': signature,
  'pages/fyym/maobi': signature,
  'pages/fyym/maobi-shu': signature,
  'tzpages/maobi': signature,
} satisfies Routes

export default routes

declare module '#platform' {
  interface Subjects {
    signature: typeof routes
  }
}
