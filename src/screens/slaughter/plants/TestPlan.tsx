import { type Column, PagedTable, type TableState } from '#blocks/list'
import { Page } from '#blocks/page'
import { defineScreen } from '#platform'

const columns: Column<never>[] = ['时间', '计划批次', '完成批次'].map(label => ({ label, of: () => '' }))

/** No server tells the plan, so the table has no rows. */
const tableData: TableState<never> = { rows: [], empty: true, page: 0, pages: 0, get_table: async () => {} }

/** The swine-fever tests that a plant has to take. */
export default defineScreen(() => () => (
  <Page title="非洲猪瘟检测计划">
    <PagedTable table={tableData} columns={columns} />
  </Page>
))
