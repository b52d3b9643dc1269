import { named, type Routes } from '#platform'

const frames = () => import('./frames')

const routes = {
  'pages/index-list-tz': () => import('./home/home'),
  'pages/common-main(tuzai)': () => import('./home/Section'),
  'tzpages/table_vistel': () => import('./home/charts'),
  'tzpages/table_plotra': () => import('./home/charts'),
  'tzpages/common-main': named(frames, 'common'),
  'tzpages/history_list_main': named(frames, 'dailyTotals'),
  'tzpages/history_list_main2': named(frames, 'stockRecords'),

  'tzpages/xiaodu_form': () => import('./DisinfectionForm'),
} satisfies Routes

export default routes

declare module '#platform' {
  interface Subjects {
    slaughter: typeof routes
  }
}
