import { common_main, entry, h5, menuScreen, retitle, self_all, self_tz, sy_h5, towards } from '#blocks/menu'
import { reports } from '#subjects/slaughter'

export default menuScreen({
  lists: [
    [
      entry('met_analysis', '统计分析', h5('tongjifenxi_detail', { data_title: 'met_analysis' })),
      entry('plotra', '统计图表', self_all('plotra_tables', 'plotra', { title: null })),
      entry('farmdoc_sum', '养殖档案统计', common_main('yzda_tj', 'yzda_tj')),
      entry('schedule', '乡镇任务执行情况', common_main('renwu_report_town_table', 'schedule')),
    ],
    [
      entry(
        'tz_everyday_total',
        '屠宰管理历史统计',
        towards('tzpages/history_list_sub', self_tz('history_list_main', 'everyday_total', { title: '历史统计' })),
      ),
      entry('tz_charts', '屠宰管理统计报表', towards(reports, self_tz('table_plotra', 'charts'))),
    ],
    [entry('charts', '兽药统计图表', towards('pages/sy/table1', sy_h5('plotra')))],
  ],
  load: retitle,
})
