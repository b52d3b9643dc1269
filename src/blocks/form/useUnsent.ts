import { watch } from 'vue'
import { useView } from '#platform'
import { getState, type OwnText, ownText, readJson } from '#requests'
import { type Unsent, useLeavingQuestion } from './changes'
import { isUnsent, stayUnsent } from './submission'
import { type DraftOptions, useDraft } from './useDraft'

interface UnsentOptions<Kept> extends Pick<DraftOptions<Kept>, 'without' | 'restored'> {
  /** What the record is about, where the extras of its view don't say so. */
  about?: string | number | null
  /** The record changes a stored one. */
  isStored?: boolean
}

/**
 * For a new record that has no draft while it is filled: whoever leaves it is asked first. Once it couldn't be sent, it is
 * kept as a draft, and offered where the same form is opened for the same thing, until it has arrived or is given up.
 */
export function useUnsent<Kept extends object>(
  record: Kept,
  { about, isStored, without, restored }: UnsentOptions<Kept> = {},
): Unsent {
  if (isStored) return useLeavingQuestion(record)
  const view = useView()
  const isTried = (): boolean => isUnsent(view)
  const question = useLeavingQuestion(record, isTried)
  const draft = useDraft(unsentRecord(view.address, view.extras, about), record, {
    without,
    since: isTried,
    restored() {
      stayUnsent(view)
      return restored?.()
    },
  })
  watch(isTried, isTried => isTried || draft.clear(), { flush: 'sync' })
  return question
}

/** Where the record waits of a form with this address that is opened with these extras. */
export const unsentRecord = (address: string, extras: object, about?: UnsentOptions<object>['about']): OwnText =>
  ownText(['$unsent', address, about, ...idsIn(extras)].filter(Boolean).join(' '), getState().cp_guid)

/** What a view was opened for: openers tell more or less besides, and some of that changes with time. */
function idsIn(value: unknown, name = ''): string[] {
  const told = typeof value === 'string' && /^[[{]/.test(value) ? readJson(value) : value
  if (told && typeof told === 'object')
    return Object.entries(told)
      .flatMap(([inner, one]) => idsIn(one, inner))
      .sort()
  return told && /(id|no)$/i.test(name) ? [`${name}=${told}`] : []
}
