import { named, type Routes } from '#platform'

const menus = () => import('./menus')
const frames = () => import('./frames')

export default {
  'pages/index-list-sy': named(menus, 'vetDrugHome'),
  'pages/index-list-sl': named(menus, 'feedHome'),
  'pages/sy/plotra': named(menus, 'charts'),

  'pages/sy/ptdd_list': () => import('./OrderList'),
  'pages/sy/ptfh_list': () => import('./WaitingBills'),

  'pages/sy/common-main': named(frames, 'anyList'),
  'pages/sy/common_main(ptdd)': named(frames, 'anyList'),
  'pages/sy/common_main(screen)': named(frames, 'anyList'),
  'pages/sy/history_main': named(frames, 'history'),
  'pages/sy/mianyi_list_main': named(frames, 'immunisations'),
  'pages/sy/pet_list_main': named(frames, 'pets'),
  'pages/sy/sycg_kehu_main': named(frames, 'customers'),

  'pages/sy/farm-list-filter': () => import('./FarmFilter'),
  'pages/sy/share_tp': () => import('./Share'),
  'pages/sy/video': () => import('./Video'),
} satisfies Routes
