import { type Entry, entry, menuScreen } from '#blocks/menu'
import { relay } from '#platform'
import { framed } from './openers'
import { charts, ledgers, type Report } from './reports'

const report = ([label, page]: Report): Entry =>
  entry(undefined, label, () => relay(`tzpages/${page}`, { reuse: true }))

/** Charts, and below them the ledgers. */
export default menuScreen({
  title: '统计报表',
  lists: [
    charts.map(report),
    [
      ...ledgers.map(report),
      entry(undefined, '存栏记录', framed('tzpages/history_list_main2', 'tzpages/history_list_sub2', 'everyday_total')),
    ],
  ],
})
