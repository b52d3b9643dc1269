import { named, type Routes } from '#platform'

const documents = () => import('./stock/documents')
const tables = () => import('./stock/tables')
const ledgers = () => import('./ledger/ledgers')
const recordViews = () => import('./immunisation/recordViews')

export default {
  'pages/index-menu-fyym': () => import('./officerMenu'),
  'pages/fyym/my_history_listsub1': () => import('./figures/DailyFigures'),

  // The stock of vaccines and ear tags.
  'pages/fyym/rk_list': named(documents, 'vaccineInList'),
  'pages/fyym/rk_detail': named(documents, 'vaccineInDetail'),
  'pages/fyym/ck_list': named(documents, 'vaccineOutList'),
  'pages/fyym/ck_detail': named(documents, 'vaccineOutDetail'),
  'pages/fyym/ck_damaged_list': named(documents, 'vaccineWasteList'),
  'pages/fyym/ck_damaged_detail': named(documents, 'vaccineWasteDetail'),
  'pages/fyym/rk_mingxi': named(tables, 'vaccineInLines'),
  'pages/fyym/ck_mingxi': named(tables, 'vaccineOutLines'),
  'pages/fyym/ym_store': named(tables, 'vaccineStore'),
  'pages/fyym/ebrk_list': named(documents, 'earTagInList'),
  'pages/fyym/ebrk_detail': named(documents, 'earTagInDetail'),
  'pages/fyym/ebck_list': named(documents, 'earTagOutList'),
  'pages/fyym/ebck_detail': named(documents, 'earTagOutDetail'),
  'pages/fyym/ebck_damaged_list': named(documents, 'earTagWasteList'),
  'pages/fyym/ebck_damaged_detail': named(documents, 'earTagWasteDetail'),
  'pages/fyym/ebrk_mingxi': named(tables, 'earTagInLines'),
  'pages/fyym/ebck_mingxi': named(tables, 'earTagOutLines'),
  'pages/fyym/eb_store': named(tables, 'earTagStore'),
  'pages/fyym/eb_store_detail': named(tables, 'earTagMovements'),

  // What has been sent to a farm.
  'pages/fyym_yzh/ck_list': () => import('./receipts/VaccinesToBook'),
  'pages/fyym_yzh/ymdjs_list': () => import('./receipts/VaccinesToAccept'),
  'pages/fyym_yzh/ebck_list': () => import('./receipts/EarTagsToAccept'),
  'pages/erbiao_luru_form_fyym': () => import('./receipts/EarTagBooking'),

  // What a holder's animals have been immunised against.
  'pages/history_listsub': named(ledgers, 'ofFarm'),
  'pages/common-main(syh)': named(ledgers, 'ofFarmHost'),
  'pages/history_listsub_sh': named(ledgers, 'ofHolder'),

  // The vaccinator registers immunisations, also where there is no network.
  'pages/mianyi_list_main(fyy)': () => import('./immunisation/FarmTableHost'),
  'pages/mianyi_tab_table(fyy)': () => import('./immunisation/FarmTable'),
  'pages/mianyi_form_detail(fyy)': () => import('./immunisation/RegistrationForm'),
  'pages/mianyi_form_detail(fyy)_info': named(recordViews, 'forVaccinator'),
  'pages/mianyi_form_detail(fyy)_jysb': named(recordViews, 'forOfficial'),
  'pages/mianyi_form_detail(fyy)_offline': () => import('./offline/OfflineForm'),
  'pages/chose_offlinemylist_main': () => import('./offline/QueueHost'),
  'pages/chose_offlinemylist_sub': () => import('./offline/QueueList'),
} satisfies Routes

declare module '#platform' {
  interface ViewIds {
    history_listsub1: 'pages/history_listsub'
  }
}
