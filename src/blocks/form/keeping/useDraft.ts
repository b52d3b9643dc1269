import { onMounted } from 'vue'
import { purposeOf } from '#blocks/page'
import { useView } from '#platform'
import { getState, ownText } from '#requests'
import { askBeforeLeaving, useLeavingQuestion } from './changes'
import type { Keeper } from './keeper'
import { type DraftStore, type KeepingOptions, useKeeping } from './useKeeping'

export interface DraftOptions<Kept> extends KeepingOptions<Kept> {
  /** Puts a draft back without asking. */
  silently?: boolean
  /** A no leaves the draft where it is, until the first change takes its place: it may be that of another form. */
  sparing?: boolean
  /** Whether the form was opened for this record that was sent in vain, if its extras or its draft don't tell. */
  isFor?: (unsent: Partial<Kept>) => boolean
  /** What a form does that begins anew. */
  fresh?: () => unknown
}

/**
 * Keeps a new record on the phone: as a draft, under a key or in a store of the form's own, and by itself once it was sent in
 * vain. Either is offered to the same user when the form is opened again. A draft begins with the first thing that the user
 * does: what a form fills in by itself is none.
 * A form that edits a stored record has no store: it leaves the draft of a new one alone, and asks before it is left.
 */
export function useDraft<Kept extends object>(
  where: string | DraftStore | undefined,
  record: Kept,
  options: DraftOptions<Kept> = {},
): Keeper {
  if (!where) return useLeavingQuestion(record)
  const { at, silently, isOnly, sparing, isFor = () => true, fresh } = options
  const draft: DraftStore = typeof where === 'string' ? ownText(where, at) : where
  const keeping = useKeeping(draft, record, options)

  async function open(): Promise<unknown> {
    if (keeping.opened) return keeping.goOn(keeping.opened)
    const text = draft.get()
    if (!text) return (await keeping.offerUnsent(isFor, silently && isOnly)) || fresh?.()
    if (silently || (await keeping.isWanted(text, !sparing))) return keeping.goOn(draft)
    if (!sparing) keeping.giveUp(text)
    return fresh?.()
  }

  onMounted(() => open().then(keeping.start))
  return keeping.keeper
}

export interface UnsentOptions<Kept> extends Omit<DraftOptions<Kept>, 'at'> {
  /** The record changes a stored one. */
  isStored?: boolean
}

/** For a new record that has no draft while it is filled: whoever leaves it is asked first, until it was sent in vain. */
export function useUnsent<Kept extends object>(
  record: Kept,
  { isStored, ...options }: UnsentOptions<Kept> = {},
): Keeper {
  if (isStored) return useDraft(undefined, record)
  const nowhere: DraftStore = { name: purposeOf(useView()), isNowhere: true, get: () => '', set() {}, clear() {} }
  const draft = useDraft(nowhere, record, { ...options, at: getState().cp_guid })
  askBeforeLeaving(record, draft.wouldLose)
  return draft
}
