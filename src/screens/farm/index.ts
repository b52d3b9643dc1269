import { named, type Routes } from '#platform'

const routes = {
  'pages/scjllr_form': () => import('./ProductionForm'),
  'pages/shengchan_tab_table': () => import('./productionTable'),

  'pages/slTjjgl_form': () => import('./FeedForm'),
  'pages/siliao_tab_table': () => import('./feedTable'),
  'pages/sygl_form': () => import('./VetDrugForm'),
  'pages/shouyao_tab_table': () => import('./vetDrugTable'),

  'pages/caigou_navs': () => import('./purchases/menu'),
  'pages/caigou_form': () => import('./purchases/PurchaseForm'),
  'pages/caigou_form_fyym': () => import('./purchases/VaccineReceiptForm'),
  'pages/caiyinzhong_form': () => import('./purchases/IntroductionForm'),
  'pages/caigou_tab_main': named(() => import('./purchases/containers'), 'purchases'),
  'pages/caigou_tab_table': () => import('./purchases/purchaseTable'),
  'pages/caigou_detail': () => import('./purchases/PurchaseDetail'),
  'sy/common-main': named(() => import('./purchases/containers'), 'feedTrade'),
  'sy/ghqr_sllist_yzh': () => import('./purchases/DeliveryList'),
  'sy/xsck_jydetail_yzh': () => import('./purchases/DeliveryDetail'),

  'pages/erbiao_navs': () => import('./earTags/menu'),
  'pages/erbiao_luru_form': () => import('./earTags/BatchForm'),
  'pages/erbiao_list': () => import('./earTags/TagList'),
} satisfies Routes

export default routes

declare module '#platform' {
  interface Subjects {
    farm: typeof routes
  }
}
