import type { PageIn } from '#platform'

export type Report = [label: string, page: PageIn<'tzpages/'>]

export const charts: Report[] = [
  ['进厂出厂统计', 'vistel1'],
  ['进厂出厂趋势', 'vistel3'],
  ['生猪来源分布', 'vistel4'],
  ['产品去向分布', 'vistel5'],
  ['瘦肉精检测合格率', 'vistel6'],
  ['宰前检疫合格率', 'vistel7'],
  ['屠宰量统计', 'vistel8'],
  ['价格走势', 'vistel9'],
  ['非洲猪瘟自检统计', 'vistel10'],
]

export const ledgers: Report[] = [
  ['进厂台账', 'table1'],
  ['瘦肉精检测台账', 'table2'],
  ['肉品检验台账', 'table3'],
  ['出厂台账', 'table4'],
  ['无害化处理台账', 'table5'],
]

/** All that the menu of reports leads to. */
export const reports = [
  ...[...charts, ...ledgers].map(([, page]) => `tzpages/${page}` as const),
  'tzpages/history_list_sub2' as const,
]
