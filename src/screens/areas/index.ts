import type { Routes } from '#platform'

export default {
  'pages/choose-area': () => import('./ChooseArea'),
  'pages/choose-farmer': () => import('./ChooseFarm'),
  'pages/renwu_list_main_town': () => import('./ChooseTown'),
  'tzpages/choose_cp_tuzai': () => import('./ChoosePlant'),
  'pages/qov/choose_cp_tuzai': () => import('./ChooseCheckedPlant'),
} satisfies Routes
