import type { Routes } from '#platform'

export default {
  'pages/index-list-home': () => import('./home'),
  'pages/index-list-todo': () => import('./todo'),
  'pages/index-menu-contact': () => import('./contacts'),
  'pages/index-menu-info': () => import('./information'),
  'pages/index-menu-jdjc': () => import('./supervision'),
  'pages/index-menu-jygl': () => import('./quarantine'),
  'pages/index-menu-yzda': () => import('./farmArchive'),
  'pages/index-menu-tongji': () => import('./statistics'),
  'pages/index-menu-cljg': () => import('./vehicles'),
} satisfies Routes
