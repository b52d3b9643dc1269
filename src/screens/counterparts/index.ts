import { named, type Routes } from '#platform'

const frames = () => import('./frames')

export default {
  'pages/cp_luru_form': () => import('./filing/counterpart'),
  'pages/cp_luru_form_jjr(new)': () => import('./filing/shortBroker'),
  'pages/cp_luru_form_jjr': () => import('./filing/broker'),
  'pages/cp_luru_form_jjr_register': () => import('./filing/brokerSignUp'),
  'pages/cp_luru_form_sy': () => import('./filing/vetDrugBusiness'),
  'pages/cp_luru_form_syh': () => import('./filing/smallFarm'),
  'pages/cp_luru_form_chezhu_register': () => import('./filing/CarrierSignUp'),
  'pages/chose_jdy_main': () => import('./filing/OfficialPicker'),
  'pages/chose_jyqy_main': () => import('./filing/EnterprisePicker'),

  'pages/cp_list_main': () => import('./CounterpartList'),
  'pages/cp_list_main_yzh': () => import('./CounterpartList'),

  'pages/cp_detail_info': () => import('./detail/Detail'),
  'pages/cp_detail_info_SLSY': () => import('./detail/BusinessDetail'),
  'pages/sy/cp_detail_info': () => import('./detail/LocatedDetail'),
  'pages/cp_license_form': () => import('./licences/LicenceForm'),
  'pages/cp_license_detai': () => import('./licences/LicenceDetail'),
  'pages/xinyong': () => import('./credit/Rating'),
  'pages/xinyong_history_listsub': () => import('./credit/RatingHistory'),
  'pages/clba_jjr_list_sub': () => import('./brokers/BrokerList'),
  'pages/cp_detail_info_jjr': () => import('./brokers/BrokerDetail'),

  'pages/cp_Info_list_main': named(frames, 'records'),
  'pages/sy/common-main(list)': named(frames, 'stock'),
  'pages/xinyong_history_main': named(frames, 'ratings'),
  'pages/clba_jjr_list_main': named(frames, 'brokers'),
} satisfies Routes
