import { HostedTabs, PageBar } from '#blocks/page'
import { defineScreen, link } from '#platform'
import { app } from '#requests'
import { DATE, type OfFarm, PEN, recordTable } from '../frame'

const LOSS = { 数量: 'whh_num', 死亡原因: 'dead_reason' } as const

/** What the farm disposed of itself. */
export const disposals = recordTable<app.ListedDisposal>({
  load: (ask, [size, page, from, to, farm]) => ask(app.GetListWhh, [farm, size, page, from, to]),
  columns: { ...DATE, ...PEN, ...LOSS, 处理方式: 'whh_method' },
  details: { 耳标号: row => row.ernos?.replaceAll(',', ' ') },
})

/** What a disposal service fetched. */
export const collections = recordTable<app.Loss>({
  load: (ask, filter) => ask(app.GetFarmWHHList, filter),
  columns: { ...DATE, ...LOSS },
})

export default defineScreen<OfFarm>(view => {
  const extras = { data_id: view.extras.data_id }
  const tabs = [
    { title: '自行处理', ...link('pages/whh_tab_table', { extras }) },
    { title: '集中收集', ...link('pages/whh_shouji_tab_table', { extras }) },
  ]
  return () => [<PageBar title="无害化处理记录" />, <HostedTabs tabs={tabs} />]
})
