import { named, type Routes } from '#platform'

const menus = () => import('./chartMenus')
const rankings = () => import('./rankings')
const trends = () => import('./trends')
const quarantine = () => import('./quarantine')
const stock = (title?: string) => async () => ({ default: (await import('./FarmStock')).farmStock(title) })

export default {
  'pages/plotra_tables': named(menus, 'townCharts'),
  'pages/plotra1': named(rankings, 'applications'),
  'pages/plotra2': named(rankings, 'people'),
  'pages/plotra3': named(trends, 'tasks'),
  'pages/plotra4': named(rankings, 'towns'),
  'pages/plotra5': named(rankings, 'checks'),

  'pages/tongjifenxi_detail': stock('统计分析'),
  'pages/yzda_tongji_sub': stock(),
  'pages/yzda_history_listsub': () => import('./DailyRecords'),
  'pages/yzda_tj': () => import('./FarmRecords'),
  'pages/yzda_tj_town': () => import('./TownFarms'),
  'pages/renwu_report_town_table': () => import('./TownTasks'),

  'pages/jygl_chart_navs': named(menus, 'quarantineCharts'),
  'pages/jygl_chart_farm': named(quarantine, 'farms'),
  'pages/jygl_chart_slaughter': named(quarantine, 'slaughterhouses'),
  'pages/jygl_chart_role': named(quarantine, 'roles'),
  'pages/jygl_chart_trend': named(trends, 'declarations'),
} satisfies Routes
