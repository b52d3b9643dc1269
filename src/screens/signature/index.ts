import type { Routes } from '#platform'

const signature = () => import('./Signature')

export default {
  maobi: signature,
  'pages/maobi': signature,
  'pages/qov/maobi': signature,
  'pages/fw/maobi': signature,
  'pages/fyym/maobi': signature,
  'pages/fyym/maobi-shu': signature,
  'tzpages/maobi': signature,
} satisfies Routes
