import { now } from '#blocks/dates'
import type { Keeper } from '#blocks/form'
import { readJson } from '#requests'
import type { CheckTable } from '../checkTable/checkTable'
import { answersIn, asDraft } from '../checkTable/joined'
import { dailyDrafts, SIGNED } from '../workItems/draftTables'
import type { Signers } from '../workItems/signers'
import { useCheckDraft } from '../workItems/useCheckDraft'
import type { TaskTableInfo } from '../workItems/workItem'
import { type DraftRow, workItemDraft } from '../workItems/workItemDraft'

/** Where the official stood when he asked for the address. */
export type Site = Partial<Record<'present_lon' | 'present_lat' | 'present_addr', string>>

/** The other columns keep what the form held at its first change. */
const CHANGING = ['item_ids', 'res_ids', 'remarks', 'item_photos', ...SIGNED]

export const rowOf = ({ task_work_guid }: TaskTableInfo) => workItemDraft(dailyDrafts, task_work_guid)

interface Drafted {
  work: TaskTableInfo
  found?: DraftRow
  table: CheckTable
  signers: Signers
  /** What is typed and chosen below the table. */
  notes: Record<'remark' | 'fix_date', string>
  site: Site
  /** When it was last changed before it was sent. */
  saved: { at: string }
  /** The fields of the record beside the table. */
  rest: () => object
  about: string
}

/** Keeps a new inspection in its row of the database, and under a few keys that end with the work item. */
export function useInspectionDraft(given: Drafted): Keeper {
  const { work, found, table, signers, notes, site, saved, rest, about } = given
  const row = rowOf(work)
  const earliest = notes.fix_date
  return useCheckDraft(signers, {
    row,
    found,
    about,
    held: {
      notes,
      site,
      saved,
      get answers() {
        return table.answers
      },
      set answers(answers) {
        table.answers = answers
      },
    },
    read: found => ({
      answers: answersIn(table, { ...found, score_vals: row.kept('$score_vals') }),
      notes: { ...notes, ...readJson<object>(row.kept('$check_notes')) },
      site: readJson<Site>(row.kept('$present_')) ?? {},
      saved: { at: found.creat_time ?? '' },
    }),
    save() {
      const draft = asDraft(table)
      saved.at = now()
      row.keep('$score_vals', draft.score_vals)
      row.keep('$un_num_str', table.findings().join('<br/>'))
      row.keep('$check_notes', JSON.stringify(notes))
      row.keep('$present_', JSON.stringify(site))
      return row.save({ ...rest(), ...draft }, CHANGING)
    },
    // The date with which the form begins is the earliest, and moves on from day to day.
    restored() {
      if (notes.fix_date < earliest) notes.fix_date = earliest
    },
  })
}
