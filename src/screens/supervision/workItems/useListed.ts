import { type Keeper, useUnsent } from '#blocks/form'
import { UNSENT } from './draftTables'
import type { workItemDraft } from './workItemDraft'

/**
 * A check has its draft in the row of its work item, also after it was sent in vain. The list of all such leads there, and
 * whoever deletes it in that list has given up the draft too.
 */
export function useListed(
  draft: Pick<ReturnType<typeof workItemDraft>, 'keep'>,
  about: () => string,
  save: () => Promise<boolean>,
): Keeper {
  const listed = useUnsent({}, { about })
  return {
    ...listed,
    async hold() {
      const isKept = (await save()) && !!(await listed.hold?.())
      draft.keep(UNSENT, listed.store?.().name ?? '')
      return isKept
    },
  }
}
