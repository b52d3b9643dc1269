import { watch } from 'vue'
import { useSaving } from '#blocks/form'
import { storage } from '#platform'
import { storedRecord } from '#requests'
import type { CheckTable } from '../checkTable/checkTable'
import { asDraft, putBack } from '../checkTable/joined'
import { dailyDrafts } from '../workItems/draftTables'
import type { Signers } from '../workItems/signers'
import { isOpen, type TaskTableInfo } from '../workItems/workItem'
import { type DraftRow, workItemDraft } from '../workItems/workItemDraft'

/** Where the official stood when he asked for the address. */
export type Site = Partial<Record<'present_lon' | 'present_lat' | 'present_addr', string>>

/** What is typed and chosen below the table. */
type Notes = Record<'remark' | 'fix_date', string>

/** The other columns keep what the form held at its first change. */
const CHANGING = ['item_ids', 'res_ids', 'remarks', 'item_photos']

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
  const keyOf = (prefix: string): string => prefix + work.task_work_guid
  const site = storedRecord<Site>(keyOf('$present_'))
  const keptNotes = storedRecord<Partial<Notes>>(keyOf('$check_notes'))

  const saving = useSaving(() => {
    const draft = asDraft(table)
    storage.set(keyOf('$score_vals'), draft.score_vals)
    storage.set(keyOf('$un_num_str'), table.findings().join('<br/>'))
    return row.save({ ...rest(), ...signers.drafted(), ...draft }, CHANGING)
  })

  if (found) {
    putBack(table, { ...found, score_vals: storage.get(keyOf('$score_vals')) ?? '' })
    signers.restore(found)
  }
  if (isKept) {
    const { remark = notes.remark, fix_date = '' } = keptNotes.get()
    // The date with which the form begins is the earliest, and moves on from day to day.
    Object.assign(notes, { remark }, fix_date > notes.fix_date && { fix_date })
    table.onEnter(saving.soon)
    watch(notes, () => keptNotes.set(notes))
  }

  return {
    site: isKept ? site.get() : {},
    flush: saving.flush,

    keepSite(taken: Site): void {
      if (isKept) site.set(taken)
    },

    keepCoInspector(): void {
      if (!isKept) return
      storage.set(keyOf('$withUserId'), signers.withuserid())
      storage.set(keyOf('$withUserName'), signers.coInspector() || '无')
    },

    async lastSaved(): Promise<string> {
      await saving.flush()
      return (await readDraft(work))?.creat_time ?? ''
    },

    remove(): Promise<void> {
      saving.cancel()
      storage.set(keyOf('$un_num_str'), '')
      site.set({})
      keptNotes.set({})
      return row.remove()
    },
  }
}
