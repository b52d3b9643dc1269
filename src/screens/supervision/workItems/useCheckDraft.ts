import { type Keeper, useDraft } from '#blocks/form'
import { purposeOf } from '#blocks/page'
import { useView } from '#platform'
import { type Signers, signaturesIn } from './signers'
import type { DraftRow, workItemDraft } from './workItemDraft'

interface CheckDraft<Held> {
  /** The row of its work item, and what stood there when the form opened. */
  row: ReturnType<typeof workItemDraft>
  found?: DraftRow
  /** What the form holds beside the signatures, and what of that is in the row. */
  held: Held
  read: (row: DraftRow) => Held
  /** Writes the row. The signatures are among its columns. */
  save: () => Promise<boolean>
  about: string
  restored?: () => unknown
}

/**
 * Keeps a new check in the row of its work item until it is sent. Who came along is written after the signatures: whatever
 * ends the client or fills the phone in between, nobody finds another one's signature as his own.
 */
export function useCheckDraft<Held extends object>(
  signers: Signers,
  { row, found, held, read, save, about, restored }: CheckDraft<Held>,
): Keeper {
  const draft = {
    name: purposeOf(useView()),
    get() {
      const signed = { companion: row.kept('$withUserId'), signatures: found && signaturesIn(found) }
      return found ? JSON.stringify({ ...read(found), signers: signed }) : ''
    },
    async set() {
      const { companion } = signers.entries
      const name = signers.coInspector()
      if (!(await save()) || !companion) return
      row.keep('$withUserId', companion)
      row.keep('$withUserName', name)
    },
    clear: row.remove,
  }
  const record = Object.assign(held, { signers: signers.entries })
  return useDraft(draft, record, { silently: true, isOnly: true, about: () => about, restored })
}
