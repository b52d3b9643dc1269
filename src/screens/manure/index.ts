import { named, type Routes } from '#platform'

const frames = () => import('./frames')
const lists = () => import('./lists/records')
const pickers = () => import('./lists/choices')

export default {
  'pages/fw/index-list': () => import('./home'),
  'pages/fw/common-main': named(frames, 'container'),

  'pages/fw/fwbs_dqz_list_main': named(frames, 'awaitingEvidence'),
  'pages/fw/fwbs_dqz_list_sub': named(lists, 'reports'),
  'pages/fw/fwbs_dqz_detail': () => import('./ReportDetail'),
  'pages/fw/fwbs_dqz_form': () => import('./forms/EvidenceForm'),

  'pages/fw/fwbs_list_main': named(lists, 'collectionRecords'),
  'pages/fw/fwbs_detail': () => import('./CollectionDetail'),

  'pages/fw/fwbs_rk_form': () => import('./forms/StorageForm'),
  'pages/fw/fwbs_rk_list_main': named(lists, 'storageRecords'),
  'pages/fw/fwbs_rk_detail_main': () => import('./StorageTabs'),
  'pages/fw/fwbs_rk_detail': () => import('./StorageDetail'),
  'pages/fw/fwbs_rk_sjd_list_sub': named(lists, 'storedCollections'),

  'pages/fw/fwck_form_zj': () => import('./forms/OutstockForm'),
  'pages/fw/fwht': () => import('./forms/ReturnForm'),

  'pages/fw/jcd_main': named(lists, 'sensors'),
  'pages/fw/history_echart': () => import('./SensorHistory'),

  // These answer the form that opened them.
  'pages/fw/fwbs_drk_choose': named(pickers, 'collections'),
  'pages/fw/rksb_list_main': named(pickers, 'devices'),
  'pages/fw/cp_list_main': named(pickers, 'farms'),
  'pages/fw/zjclcck_list_main': named(pickers, 'outstocks'),
  'pages/fw/zzh_list_main': named(pickers, 'planters'),
} satisfies Routes
