import { watch } from 'vue'
import { useSaving } from '#blocks/form'
import { readJson } from '#requests'
import type { CheckTable } from '../checkTable/checkTable'
import { asDraft, putBack } from '../checkTable/joined'
import { dailyDrafts, SIGNED } from '../workItems/draftTables'
import type { Signers } from '../workItems/signers'
import { isOpen, type TaskTableInfo } from '../workItems/workItem'
import { type DraftRow, workItemDraft } from '../workItems/workItemDraft'

/** Where the official stood when he asked for the address. */
export type Site = Partial<Record<'present_lon' | 'present_lat' | 'present_addr', string>>

/** What is typed and chosen below the table. */
type Notes = Record<'remark' | 'fix_date', string>

/** The other columns keep what the form held at its first change. */
const CHANGING = ['item_ids', 'res_ids', 'remarks', 'item_photos', ...SIGNED]

export const readDraft = async (work: TaskTableInfo): Promise<DraftRow | undefined> =>
  isOpen(work) ? workItemDraft(dailyDrafts, work.task_work_guid).read() : undefined

interface Drafted {
  work: TaskTableInfo
  table: CheckTable
  signers: Signers
  notes: Notes
  /** The fields of the record beside the table. */
  rest: () => object
}

/**
 * Puts an unsent inspection back and keeps it from then on: in its row of the database, and under a few keys that end with
 * the work item. Of an inspection that has been sent and is being changed nothing is kept.
 */
export function useInspectionDraft({ work, table, signers, notes, rest }: Drafted, found?: DraftRow) {
  const isKept = isOpen(work)
  const row = workItemDraft(dailyDrafts, work.task_work_guid)
  let isSaved = true

  const saving = useSaving(async () => {
    const draft = asDraft(table)
    row.keep('$score_vals', draft.score_vals)
    row.keep('$un_num_str', table.findings().join('<br/>'))
    isSaved = await signers.saveWith(row, () => row.save({ ...rest(), ...draft }, CHANGING))
  })

  if (found) {
    putBack(table, { ...found, score_vals: row.kept('$score_vals') })
    signers.restore(found, row)
  }
  /** Saves what has been entered. Answers whether it would outlast the end of the browser. */
  async function flush(): Promise<boolean> {
    await saving.flush()
    return isSaved
  }

  if (isKept) {
    const { remark = notes.remark, fix_date = '' } = readJson<Partial<Notes>>(row.kept('$check_notes')) ?? {}
    // The date with which the form begins is the earliest, and moves on from day to day.
    Object.assign(notes, { remark }, fix_date > notes.fix_date && { fix_date })
    table.onEnter(saving.soon)
    signers.onEnter(saving.soon)
    watch(notes, () => row.keep('$check_notes', JSON.stringify(notes)))
  }

  return {
    row,
    site: (isKept && readJson<Site>(row.kept('$present_'))) || {},

    flush,

    keepSite(taken: Site): void {
      if (isKept) row.keep('$present_', JSON.stringify(taken))
    },

    async lastSaved(): Promise<string> {
      await saving.flush()
      return (await readDraft(work))?.creat_time ?? ''
    },

    /** Answers whether nothing of it is left. */
    remove(): Promise<boolean> {
      saving.cancel()
      return row.remove()
    },
  }
}
