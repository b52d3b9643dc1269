/*
 * Ties page addresses to dynamic imports, so that a screen's module is fetched when its loader is
 * called and not when this table is imported. Some addresses share a module: three lead to
 * DeclarationsPage and two to CallList, and those screens read `view.address` to learn which list
 * they have to show.
 */
import type { Routes } from '#platform'

/**
 * Addresses are compared as whole strings elsewhere, as in CallList and in the LISTS table of
 * DeclarationsPage, so one that is renamed here has to be renamed there too.
 */
export default {
  'pages/jy_shenbao_form': () => import('./DeclarationForm'),
  'pages/jy_shenbao_form2': () => import('./behalf/ForFarmForm'),
  'pages/jy_shenbao_form_detail2': () => import('./detail/OwnDetail'),
  'pages/jy_shenbao_list_sub2': () => import('./lists/WorkList'),
  'pages/jy_today_main': () => import('./lists/TodayList'),
  'pages/list_filter(state)': () => import('./lists/TodayFilter'),
  'pages/jy_shenbao_list_sub': () => import('./lists/OwnList'),
  'pages/jyshenbao_list_main': () => import('./lists/DeclarationsPage'),
  'pages/jyshenbao_list_main2': () => import('./lists/DeclarationsPage'),
  'pages/jy_chose_djy_main': () => import('./lists/DeclarationsPage'),
  'pages/jy_daishenbao_list_sub': () => import('./lists/CallList'),
  'pages/call-from-list': () => import('./lists/CallList'),
  'pages/jy_shenbao_form_fzzw': () => import('./sampling/SamplingForm'),
  'pages/fzzw_list_main': () => import('./sampling/TestList'),

  // These answer the form that opened them.
  'pages/chose_cp_main': () => import('./pickers/FarmPicker'),
  'pages/clba_chose_adr_main': () => import('./pickers/SlaughterhousePicker'),
  'pages/chose_cyd_main': () => import('./pickers/SheetPicker'),
  'pages/chose_erbiao_list': () => import('./earTags/EarTagPicker'),
  'pages/qov/ernos_edit': () => import('./earTags/EarTagEditor'),
} satisfies Routes
