import { menuScreen } from '../../blocks/menu/Menu'
import { type Entry, entry } from '../../blocks/menu/menu'
import { screen } from '../../blocks/menu/opening'

const chart = (label: string, page: string): Entry => entry(undefined, label, screen(page))

export default menuScreen({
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
