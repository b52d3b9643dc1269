import { named, type Routes } from '#platform'

const frames = () => import('./frames')
const applications = () => import('./filing/frames')

export default {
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

  'tzpages/cp_tuzai_list_main': () => import('./plants/PlantList'),
  'tzpages/cp_tuzai_detail': () => import('./plants/PlantDetail'),
  'tzpages/cp_tuzai_detail_fzzw_plan': () => import('./plants/TestPlan'),
  'tzpages/realcunlan_form': () => import('./plants/StockForm'),

  'tzpages/form_dddba': () => import('./filing/ApplicationForm'),
  'tzpages/cp_basq_detail': () => import('./filing/ApplicationDetail'),
  'tzpages/cp_basq_list': () => import('./filing/ApplicationList'),
  'tzpages/cp_basq_list_main': named(applications, 'all'),
  'tzpages/cp_basq_list_main1': named(applications, 'waiting'),

  'tzpages/xiaodu_form': () => import('./disinfection/DisinfectionForm'),
  'tzpages/xiaodu_list_main': named(frames, 'disinfections'),
  'tzpages/xiaodu_list': () => import('./disinfection/DisinfectionList'),
  'tzpages/xiaodu_detail': () => import('./disinfection/DisinfectionDetail'),
} satisfies Routes

declare module '#platform' {
  interface ViewIds {
    cp_basq_list_dcs: 'tzpages/cp_basq_list'
    cp_basq_list_csbg: 'tzpages/cp_basq_list'
    cp_basq_list_dzs: 'tzpages/cp_basq_list'
    cp_basq_list_zsbg: 'tzpages/cp_basq_list'
    cp_basq_list_zsg: 'tzpages/cp_basq_list'
    'common-main(jinchangform)': 'tzpages/common-main'
  }
}
