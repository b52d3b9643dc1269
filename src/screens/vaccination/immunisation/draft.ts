import { unsentFor } from '#blocks/page'
import { ownText } from '#requests'

/** Each farm has a draft of its own, and "{}" where there is none. */
export function draftOf(cp_guid: string) {
  const draft = ownText(`$fy_myform${cp_guid}`)
  return {
    ...draft,
    clear: () => draft.note('{}'),
    isThere: () => !['', '{}'].includes(draft.get()) || unsentFor(draft.name).length > 0,
  }
}
