import { type Entry, entry, menuScreen } from '#blocks/menu'
import { type PageIn, relay } from '#platform'
import { framed } from './openers'

const report = (label: string, page: PageIn<'tzpages/'>): Entry =>
  entry(undefined, label, () => relay(`tzpages/${page}`, { reuse: true }))

/** Charts, and below them the ledgers. */
export default menuScreen({
  title: '统计报表',
  lists: [
    [
      report('进厂出厂统计', 'vistel1'),
      report('进厂出厂趋势', 'vistel3'),
      report('生猪来源分布', 'vistel4'),
      report('产品去向分布', 'vistel5'),
      report('瘦肉精检测合格率', 'vistel6'),
      report('宰前检疫合格率', 'vistel7'),
      report('屠宰量统计', 'vistel8'),
      report('价格走势', 'vistel9'),
      report('非洲猪瘟自检统计', 'vistel10'),
    ],
    [
      report('进厂台账', 'table1'),
      report('瘦肉精检测台账', 'table2'),
      report('肉品检验台账', 'table3'),
      report('出厂台账', 'table4'),
      report('无害化处理台账', 'table5'),
      entry(undefined, '存栏记录', framed('tzpages/history_list_main2', 'tzpages/history_list_sub2', 'everyday_total')),
    ],
  ],
})
