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

  'tzpages/jinchang_form': () => import('./entry/EntryForm'),
  'tzpages/choose-fzzwzj-main': () => import('./entry/SelfTestPicker'),
  'tzpages/jingchang_list_main': named(frames, 'entries'),
  'tzpages/jingchang_list_sub': () => import('./entry/EntryList'),
  'tzpages/jingchang_form_detail': () => import('./entry/EntryDetail'),
  'tzpages/daijinchang_list_main': named(frames, 'waitingBatches'),
  'tzpages/daijinchang_list': () => import('./entry/WaitingList'),
  'tzpages/daijinchang_detail': () => import('./entry/WaitingDetail'),

  'tzpages/rppzjc_list_main': named(frames, 'meatInspections'),
  'tzpages/rppzjc_list_sub': () => import('./meat/MeatList'),
  'tzpages/rppzjc_form_detail': () => import('./meat/MeatDetail'),
  'tzpages/rppzjc_form': () => import('./meat/MeatForm'),
  'tzpages/choose-instore-main': () => import('./meat/EntryPicker'),

  'tzpages/xiaodu_form': () => import('./DisinfectionForm'),
} satisfies Routes

export default routes

declare module '#platform' {
  interface Subjects {
    slaughter: typeof routes
  }
  interface ViewIds {
    'common-main(jinchangform)': 'tzpages/common-main'
  }
}
