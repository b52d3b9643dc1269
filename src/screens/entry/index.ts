import type { Routes } from '../../platform'

export default {
  index: () => import('./Entry'),
} satisfies Routes
