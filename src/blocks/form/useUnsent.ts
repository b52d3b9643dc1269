import { purposeOf } from '#blocks/page'
import { useView } from '#platform'
import { getState } from '#requests'
import { type Keeper, useLeavingQuestion } from './changes'
import { type Draft, type DraftOptions, useDraft } from './useDraft'
import type { DraftStore } from './useWriting'

interface UnsentOptions<Kept> extends Pick<DraftOptions<Kept>, 'about' | 'without' | 'restored'> {
  /** The record changes a stored one. */
  isStored?: boolean
}

/** For a new record that has no draft while it is filled: whoever leaves it is asked first, until it was sent in vain. */
export function useUnsent<Kept extends object>(
  record: Kept,
  { isStored, ...options }: UnsentOptions<Kept> = {},
): Keeper & Partial<Draft> {
  if (isStored) return useLeavingQuestion(record)
  const nowhere: DraftStore = { name: purposeOf(useView()), get: () => '', set() {}, clear() {} }
  const draft = useDraft(nowhere, record, { ...options, at: getState().cp_guid })
  const question = useLeavingQuestion(record, draft.isHeld)
  return {
    ...draft,
    wouldLose: question.wouldLose,
    clear(taken) {
      draft.clear(taken)
      question.clear()
    },
  }
}
