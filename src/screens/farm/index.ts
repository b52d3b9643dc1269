import { named, type Routes } from '#platform'

const containers = () => import('./containers')
const menus = () => import('./menus')
const tables = () => import('./tables')
const disposalTables = () => import('./disposal/tables')

export default {
  'pages/yangzhidangan_navs': () => import('./archive/supervised'),
  'pages/yangzhidangan_navs(yzh)': () => import('./archive/own'),
  'pages/basicinfo_navs': named(menus, 'basics'),

  'pages/jichuxinxi_navs': named(menus, 'pens'),
  'pages/lanshe_list_sub': () => import('./pens/PenList'),
  'pages/lanshe_add_form': () => import('./pens/PenForm'),
  'pages/lanshe_edit_form': () => import('./pens/PenForm'),
  'pages/lanshe_change_form': () => import('./pens/TransferForm'),
  'pages/lanshe_change_list_sub': () => import('./pens/TransferList'),

  'pages/fangyi_navs': named(menus, 'immunisation'),
  'pages/mianyi_form_detail': () => import('./immunisation/ImmunisationForm'),
  'pages/fangyi_tab_main': named(containers, 'immunisations'),
  'pages/mianyi_tab_table': named(tables, 'immunisations'),

  'pages/whh_form': () => import('./disposal/DisposalForm'),
  'pages/whh_tab_main': disposalTables,
  'pages/whh_tab_table': named(disposalTables, 'disposals'),
  'pages/whh_shouji_tab_table': named(disposalTables, 'collections'),

  'pages/xdlr_form': () => import('./DisinfectionForm'),
  'pages/xiaodu_tab_table': named(tables, 'disinfections'),
  'pages/zllr_form': () => import('./TreatmentForm'),
  'pages/zhenliao_tab_table': named(tables, 'treatments'),

  'pages/scjllr_form': () => import('./ProductionForm'),
  'pages/shengchan_tab_table': named(tables, 'production'),

  'pages/slTjjgl_form': () => import('./FeedForm'),
  'pages/siliao_tab_table': named(tables, 'feed'),
  'pages/sygl_form': () => import('./VetDrugForm'),
  'pages/shouyao_tab_table': named(tables, 'vetDrugs'),

  'pages/caigou_navs': () => import('./purchases/menu'),
  'pages/caigou_form': () => import('./purchases/PurchaseForm'),
  'pages/caigou_form_fyym': () => import('./purchases/VaccineReceiptForm'),
  'pages/caiyinzhong_form': () => import('./purchases/IntroductionForm'),
  'pages/caigou_tab_main': named(containers, 'purchases'),
  'pages/caigou_tab_table': named(tables, 'purchases'),
  'pages/caigou_detail': () => import('./purchases/PurchaseDetail'),
  'sy/common-main': named(containers, 'feedTrade'),
  'sy/ghqr_sllist_yzh': () => import('./purchases/DeliveryList'),
  'sy/xsck_jydetail_yzh': () => import('./purchases/DeliveryDetail'),

  'pages/erbiao_navs': named(menus, 'earTags'),
  'pages/erbiao_luru_form': () => import('./earTags/BatchForm'),
  'pages/erbiao_list': () => import('./earTags/TagList'),
} satisfies Routes

declare module '#platform' {
  interface ViewIds {
    barcode_scan1: 'sy/barcode_scan'
  }
}
