import type { Routes } from '../../platform'

export default {
  'pages/choose-area': () => import('./ChooseArea'),
  'pages/choose-farmer': () => import('./ChooseFarm'),
  'tzpages/choose_cp_tuzai': () => import('./ChoosePlant'),
  'pages/qov/choose_cp_tuzai': () => import('./ChooseCheckedPlant'),
} satisfies Routes
