import type { DraftStore } from '#blocks/form'
import { ownText } from '#requests'

/** The draft of the form for all kinds of counterparts. The others once shared it. */
export const COUNTERPARTS = '$jgdxform'

/** It didn't hold the removed pictures then. */
const isShared = (draft: string): boolean => !draft.includes('"removed":')

export interface FilingDraft extends DraftStore {
  /** The user goes on with what was offered. */
  takeUp(): void
}

/** A draft of a form's own, which also finds what was left while it was shared. */
export function draftApart(key: string): FilingDraft {
  const own = ownText(key)
  const former = ownText(COUNTERPARTS)
  let isBegun = false
  const left = (): string => (!isBegun && isShared(former.get()) ? former.get() : '')
  return {
    ...own,
    get: () => own.get() || left(),
    set(text) {
      isBegun = true
      own.set(text)
    },
    takeUp() {
      if (own.get()) return
      own.set(left())
      former.clear()
    },
  }
}
