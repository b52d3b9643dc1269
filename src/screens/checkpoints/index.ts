/*
 * Maps the page addresses of the checkpoints to functions that load the code behind them, so a
 * screen's module is fetched when it is first needed. A bare loader stands for a module's default
 * export, and named picks one of several exports. The addresses are what links, relays and hosted
 * pages elsewhere go by, so renaming one means changing its callers too. Many pages come in pairs,
 * a frame with the title bar and the list that it hosts.
 */
import { named, type Routes } from '#platform'

/**
 * Used both ways below: named for its frame, bare for the chooser inside.
 */
const chooser = () => import('./CheckpointChooser')
/**
 * Shared by several routes; import() gives the same module again after the first load, so this
 * costs nothing extra.
 */
const frames = () => import('./frames')
/**
 * Its reportMenu answers to two addresses, which the home opens from gljy_charts and gljy_charts2.
 */
const reportMenus = () => import('./reports/menus')
/**
 * Holds four of the five echart pages; the third has a module of its own.
 */
const charts = () => import('./reports/charts')
/**
 * Its records export serves four addresses, as that frame finds its list by the menu id in
 * data_title and not by the address it was opened with.
 */
const feverFrames = () => import('./fever/frames')
/**
 * Has a route for each list that listOf in fever/frames.tsx can name. A list added there needs its
 * route here, or the frame has nothing to host.
 */
const feverLists = () => import('./fever/lists')
/**
 * The detail links of fever/lists.ts lead here, except fzzw_detail, which has its own module.
 */
const feverDetails = () => import('./fever/details')

/**
 * satisfies checks the entries against Routes and still keeps the exact addresses in the type of
 * the map. The bracketed part of pages/common-main(qov) belongs to the key, and callers open it by
 * that full text.
 */
export default {
  'pages/index-list-qov': () => import('./home/home'),
  'pages/common-main(qov)': named(frames, 'home'),
  'pages/qov/chose_gl_main': named(chooser, 'frame'),
  'pages/qov/chose_gl_sub': chooser,

  'pages/qov/cp_ba_list_main': named(frames, 'filings'),
  'pages/qov/cp_ba_list_main1': named(frames, 'filingPicker'),
  'pages/qov/cp_ba_list': () => import('./registries/FilingList'),
  'pages/qov/cp_ba_detail': () => import('./registries/FilingDetail'),
  'pages/qov/cp_gljc_list_main': named(frames, 'checkpoints'),
  'pages/qov/cp_gljc_list': () => import('./registries/CheckpointList'),
  'pages/qov/cp_gljc_detail_main': named(frames, 'checkpoint'),
  'pages/qov/cp_gljc_detail': () => import('./registries/CheckpointDetail'),

  'pages/qov/rizhi_list_main': named(frames, 'workLogs'),
  'pages/qov/rizhi_list': () => import('./workLog/WorkLogList'),
  'pages/qov/rizhi_detail': () => import('./workLog/WorkLogDetail'),
  'pages/qov/form_rizhi': () => import('./workLog/WorkLogForm'),

  'pages/qov/fzzw_list_glfy_main': named(frames, 'roadChecks'),
  'pages/qov/fzzw_list_glfy_history_main': named(frames, 'roadChecks'),
  'pages/qov/fzzw_glfy_form': () => import('./roadCheck/RoadCheckForm'),
  'pages/qov/fzzw_detail_glfy': () => import('./roadCheck/RoadCheckDetail'),
  'pages/qov/chose_glfy_cache_main': named(frames, 'checksPutAside'),
  'pages/qov/chose_glfy_cache_sub': () => import('./roadCheck/PutAsideList'),
  'pages/qov/chose_glfy_dai_main': named(frames, 'waitingTransports'),
  'pages/qov/chose_glfy_dai_sub': () => import('./roadCheck/WaitingList'),
  'pages/qov/cp_tuzai_list_main': named(frames, 'slaughterhouses'),
  'pages/qov/cp_tuzai_list': () => import('./roadCheck/SlaughterhouseList'),
  'pages/qov/fzzw_list_glfy': () => import('./RoadCheckList'),

  'pages/qov/fzzw_tongjitubiao_list': named(reportMenus, 'chartMenu'),
  'pages/qov/glfy_tongjibaobiao_list': named(reportMenus, 'reportMenu'),
  'pages/qov/gljytjt_list': named(reportMenus, 'reportMenu'),
  'pages/qov/glfy_table1': () => import('./reports/Report'),
  'pages/qov/gljytjt_echart1': named(charts, 'certificates'),
  'pages/qov/gljytjt_echart2': named(charts, 'loads'),
  'pages/qov/gljytjt_echart3': () => import('./reports/Trend'),
  'pages/qov/gljytjt_echart4': named(charts, 'checkpoints'),
  'pages/qov/gljytjt_echart5': named(charts, 'origins'),

  'pages/qov/fzzw_list_main': named(feverFrames, 'tests'),
  'pages/qov/fzzw_list_zj_main': named(feverFrames, 'records'),
  'pages/qov/fzzw_list_cdjy_zzj_main': named(feverFrames, 'records'),
  'pages/qov/fzzw_list_record_main': named(feverFrames, 'records'),
  'pages/qov/fzzw_list_whh_main': named(feverFrames, 'records'),
  'pages/qov/fzzw_list_cdj_main': named(feverFrames, 'todayAtOrigin'),
  'pages/qov/fzzw_list_tzj_main': named(feverFrames, 'todayAtSlaughter'),
  'pages/qov/fzzw_list_qtj_main': named(feverFrames, 'todayElsewhere'),
  'pages/qov/fzzw_everyday_main': named(feverFrames, 'history'),
  'pages/qov/fzzw_list': named(feverLists, 'slaughterTests'),
  'pages/qov/fzzw_list_record': named(feverLists, 'slaughterChecks'),
  'pages/qov/fzzw_list_cdjy_dycj': named(feverLists, 'transportTests'),
  'pages/qov/fzzw_list_cdjy_zzj': named(feverLists, 'originChecks'),
  'pages/qov/fzzw_list_jccj': named(feverLists, 'traceTests'),
  'pages/qov/fzzw_list_whh': named(feverLists, 'disposals'),
  'pages/qov/fzzw_detail': () => import('./fever/SlaughterTest'),
  'pages/qov/fzzw_detail_record': named(feverDetails, 'slaughterCheck'),
  'pages/qov/fzzw_detail_cdjy_dycj': named(feverDetails, 'transportTest'),
  'pages/qov/fzzw_detail_cdjy_zzj': named(feverDetails, 'originCheck'),
  'pages/qov/fzzw_detail_jccj': named(feverDetails, 'traceTest'),
  'pages/qov/fzzw_detail_whh': named(feverDetails, 'disposal'),
  'pages/qov/fzzw_form_example': () => import('./fever/Example'),
} satisfies Routes
