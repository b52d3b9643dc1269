import type { Routes } from '#platform'

const routes = {
  'pages/choose-area': () => import('./ChooseArea'),
  'pages/choose-farmer': () => import('./ChooseFarm'),
  'pages/renwu_list_main_town': () => import('./ChooseTown'),
  'tzpages/choose_cp_tuzai': () => import('./ChoosePlant'),
  'pages/qov/choose_cp_tuzai': () => import('./ChooseCheckedPlant'),
} satisfies Routes

export default routes

declare module '#platform' {
  interface Subjects {
    areas: typeof routes
  }
}
