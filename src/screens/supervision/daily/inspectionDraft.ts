import { storage } from '#platform'
import { storedRecord } from '#requests'
import type { CheckTable } from '../checkTable/checkTable'
import { asDraft, putBack } from '../checkTable/joined'
import { dailyDrafts } from '../shared/draftTables'
import type { Signers } from '../shared/signers'
import { isOpen, type TaskTableInfo } from '../shared/workItem'
import { type DraftRow, useSaving, workItemDraft } from '../shared/workItemDraft'

/** Where the official stood when he asked for the address. */
export type Site = Partial<Record<'present_lon' | 'present_lat' | 'present_addr', string>>

/** The other columns keep what the form held at its first change. */
const CHANGING = ['item_ids', 'res_ids', 'remarks', 'item_photos']

export const readDraft = async (work: TaskTableInfo): Promise<DraftRow | undefined> =>
  isOpen(work) ? workItemDraft(dailyDrafts, work.task_work_guid).read() : undefined

interface Drafted {
  work: TaskTableInfo
  table: CheckTable
  signers: Signers
  /** The fields of the record beside the table. */
  rest: () => object
}

/**
 * Puts an unsent inspection back and keeps it from then on: in its row of the database, and under a few keys that end with
 * the work item. Of an inspection that has been sent and is being changed nothing is kept.
 */
export function useInspectionDraft({ work, table, signers, rest }: Drafted, found?: DraftRow) {
  const isKept = isOpen(work)
  const row = workItemDraft(dailyDrafts, work.task_work_guid)
  const keyOf = (prefix: string): string => prefix + work.task_work_guid
  const site = storedRecord<Site>(keyOf('$present_'))

  const saving = useSaving(() => {
    const draft = asDraft(table)
    storage.set(keyOf('$score_vals'), draft.score_vals)
    storage.set(keyOf('$un_num_str'), table.findings().join('<br/>'))
    return row.save({ ...rest(), ...draft }, CHANGING)
  })

  if (found) {
    putBack(table, { ...found, score_vals: storage.get(keyOf('$score_vals')) ?? '' })
    // The choice of a co-inspector doesn't come back, and whoever stands there now must not get his signature.
    signers.restore(storage.get(keyOf('$withUserId')) === null ? found : { ...found, check_sign2: '' })
  }
  if (isKept) table.onEnter(saving.soon)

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
      return row.remove()
    },
  }
}
