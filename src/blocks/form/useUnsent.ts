import { watch } from 'vue'
import { idsIn } from '#blocks/page'
import { useView } from '#platform'
import { getState, type OwnText, ownText } from '#requests'
import { type Unsent, useLeavingQuestion } from './changes'
import { isUnsent } from './submission'
import { type DraftOptions, useDraft } from './useDraft'

interface UnsentOptions<Kept> extends Pick<DraftOptions<Kept>, 'without' | 'restored'> {
  /** The record changes a stored one. */
  isStored?: boolean
}

/**
 * For a new record that has no draft while it is filled: whoever leaves it is asked first. Once it couldn't be sent, it is
 * kept as a draft, and offered where the same form is opened for the same thing, until it has arrived or is given up.
 */
export function useUnsent<Kept extends object>(
  record: Kept,
  { isStored, without, restored }: UnsentOptions<Kept> = {},
): Unsent {
  if (isStored) return useLeavingQuestion(record)
  const view = useView()
  const isTried = (): boolean => isUnsent(view)
  const question = useLeavingQuestion(record, isTried)
  const draft = useDraft(keyOf(view.address, view.extras), record, {
    at: getState().cp_guid,
    without,
    since: isTried,
    restored,
  })
  watch(isTried, isTried => isTried || draft.clear(), { flush: 'sync' })
  return question
}

/** Where the record waits of a form with this address that is opened with these extras. */
export const unsentRecord = (address: string, extras: object): OwnText =>
  ownText(keyOf(address, extras), getState().cp_guid)

const keyOf = (address: string, extras: object): string => ['$unsent', address, ...idsIn(extras)].join(' ')
