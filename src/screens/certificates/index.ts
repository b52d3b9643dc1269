import { named, type Routes } from '#platform'

const stopPickers = () => import('./issuing/stopPickers')

export default {
  'pages/jy_history_list': () => import('./HistoryList'),
  'pages/jy_history_listsub': () => import('./HistoryList'),
  'pages/jy_chuzheng_list_sub': () => import('./IssuedList'),
  'pages/jy_chuzheng_detail': () => import('./IssuingDetail'),
  'pages/jy_chose_djy_sub': () => import('./CertifiableList'),
  'pages/jy_chuzheng_form': () => import('./issuing/IssuingForm'),
  'pages/chose_gljcz_main': named(stopPickers, 'checkpoints'),
  'pages/chose_zdtd_main': named(stopPickers, 'passages'),
  'pages/jy_luodi_list_sub': () => import('./arrival/ArrivalList'),
  'pages/jy_luodi_detail_form': () => import('./arrival/Arrival'),
  'pages/jy_hegezheng_detail': () => import('./trace/Trace'),
} satisfies Routes
