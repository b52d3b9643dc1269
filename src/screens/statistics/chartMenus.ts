import { type Entry, entry, type MenuPage, menuScreen, screen } from '#blocks/menu'

const chart = (label: string, page: MenuPage): Entry => entry(undefined, label, screen(page))

export const townCharts = menuScreen({
  title: '统计报表',
  lists: [
    [
      chart('检疫申请量乡镇分布图', 'plotra1'),
      chart('检查完成量乡镇分布图', 'plotra5'),
      chart('任务进度完成前10', 'plotra2'),
      chart('市检查/检疫任务月趋势图', 'plotra3'),
      chart('乡镇任务完成率前10', 'plotra4'),
    ],
  ],
})

export const quarantineCharts = menuScreen({
  title: '统计图表',
  lists: [
    [
      chart('产地检疫统计图表', 'jygl_chart_farm'),
      chart('屠宰检疫统计图表', 'jygl_chart_slaughter'),
      chart('检疫申报角色统计图表', 'jygl_chart_role'),
      chart('检疫申报趋势图', 'jygl_chart_trend'),
    ],
  ],
})
