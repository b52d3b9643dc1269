import { Page } from '#blocks/page'
import { Missing, useRecord } from '#blocks/record'
import { defineScreen } from '#platform'
import { app } from '#requests'
import { CheckItems } from '../checkTable/CheckItems'
import { checkTableOf } from '../checkTable/checkTable'
import type { WorkItemExtras } from '../workItems/workItem'

/** The questions of a check table, for those who may not answer them. */
export default defineScreen<Partial<WorkItemExtras> & { check_table_id?: string }>(({ extras }) => {
  const id = extras.check_table_id || extras.task_table_info?.check_table_id
  const loaded = useRecord(async ask => {
    const table = await ask(app.GetCheckItemsPreview, [id])
    return table && checkTableOf(table)
  })
  return () => (
    <Page title="预览表单">{loaded.record ? <CheckItems table={loaded.record} /> : <Missing from={loaded} />}</Page>
  )
})
