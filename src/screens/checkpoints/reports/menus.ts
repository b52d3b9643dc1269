import { type Entry, entry, type MenuPage, menuScreen, screen } from '#blocks/menu'

const figures = (label: string, page: MenuPage): Entry => entry(undefined, label, screen(page))

const charts = [
  figures('检疫证类型分布', 'qov/gljytjt_echart1'),
  figures('动物及产品数量分布', 'qov/gljytjt_echart2'),
  figures('检查数量趋势', 'qov/gljytjt_echart3'),
  figures('各检查站检查数量', 'qov/gljytjt_echart4'),
  figures('入境车辆来源分布', 'qov/gljytjt_echart5'),
]

export const chartMenu = menuScreen({ title: '统计图表', lists: [charts] })

/** It leads to the charts too, for those who may see only this menu. */
export const reportMenu = menuScreen({
  title: ({ title }) => title ?? '',
  lists: [[figures('公路监督检查日报表', 'qov/glfy_table1')], charts],
})
