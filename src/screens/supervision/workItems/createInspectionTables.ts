import dayjs from 'dayjs'
import { asDay } from '#blocks/dates'
import { sqlite } from '#platform'
import { app, ask, asText, unnoticed } from '#requests'
import { createTable, type DraftTable, dailyDrafts, qualityDrafts } from './draftTables'
import { workItemDraft } from './workItemDraft'

/** Where the drafts of a kind of check lie, and whether the server has the check of a work item. */
type Kind = [drafts: DraftTable, isStored: (work: string) => Promise<boolean>]

const KINDS: Kind[] = [
  [qualityDrafts, async work => !!(await ask(app.GetQcheckDetail, [work], unnoticed))?.[0]?.sample_name],
  [dailyDrafts, async work => !!(await ask(app.GetUcheckDetail, [work], unnoticed))?.[0]?.record_guid],
]

/** An older draft may be that of a work item which somebody else has done. */
const DAYS = 30

export async function createInspectionTables(): Promise<void> {
  for (const [drafts] of KINDS) await createTable(drafts)
  for (const kind of KINDS) await dropLongDone(kind)
}

/** Takes out those drafts of the user that no form opens any more, since the check was sent by others long ago. */
async function dropLongDone([drafts, isStored]: Kind): Promise<void> {
  const recent = asDay(dayjs().subtract(DAYS, 'day'))
  const rows = await sqlite.selectRow(drafts.database, drafts.table, 'task_work_guid, creat_time').catch(() => [])
  for (const { task_work_guid, creat_time } of rows) {
    const [work = ''] = asText(task_work_guid).split('@')
    const draft = workItemDraft(drafts, work)
    const isOwn = draft.key === task_work_guid
    if (isOwn && asText(creat_time) < recent && (await isStored(work))) await draft.remove()
  }
}
