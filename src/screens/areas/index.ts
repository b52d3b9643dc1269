import type { Routes } from '../../platform'

export default {
  'pages/choose-area': () => import('./ChooseArea'),
  'pages/choose-farmer': () => import('./ChooseFarm'),
  'tzpages/choose_cp_tuzai': () => import('./ChoosePlant'),
} satisfies Routes
