import type { Routes } from '#platform'

const menu = (name: keyof typeof import('./chartMenus')) => async () => ({
  default: (await import('./chartMenus'))[name],
})
const ranking = (name: keyof typeof import('./rankings')) => async () => ({
  default: (await import('./rankings'))[name],
})
const trend = (name: keyof typeof import('./trends')) => async () => ({ default: (await import('./trends'))[name] })
const quarantine = (name: keyof typeof import('./quarantine')) => async () => ({
  default: (await import('./quarantine'))[name],
})
const stock = (title?: string) => async () => ({ default: (await import('./FarmStock')).farmStock(title) })

export default {
  'pages/plotra_tables': menu('townCharts'),
  'pages/plotra1': ranking('applications'),
  'pages/plotra2': ranking('people'),
  'pages/plotra3': trend('tasks'),
  'pages/plotra4': ranking('towns'),
  'pages/plotra5': ranking('checks'),

  'pages/tongjifenxi_detail': stock('统计分析'),
  'pages/yzda_tongji_sub': stock(),
  'pages/yzda_history_listsub': () => import('./DailyRecords'),
  'pages/yzda_tj': () => import('./FarmRecords'),
  'pages/yzda_tj_town': () => import('./TownFarms'),
  'pages/renwu_report_town_table': () => import('./TownTasks'),

  'pages/jygl_chart_navs': menu('quarantineCharts'),
  'pages/jygl_chart_farm': quarantine('farms'),
  'pages/jygl_chart_slaughter': quarantine('slaughterhouses'),
  'pages/jygl_chart_role': quarantine('roles'),
  'pages/jygl_chart_trend': trend('declarations'),
} satisfies Routes
