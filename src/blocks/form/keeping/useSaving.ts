import { onBeforeUnmount } from 'vue'
import { useLastMoment } from '#platform'

/** Changes within so many milliseconds are written together. */
const GATHERING = 300

/** Saves soon after a change, and at the latest when the form or the client is left. */
export function useSaving(save: () => unknown) {
  let due: ReturnType<typeof setTimeout> | undefined

  function cancel(): void {
    clearTimeout(due)
    due = undefined
  }

  async function flush(): Promise<void> {
    if (!due) return
    cancel()
    await save()
  }

  function soon(): void {
    due ??= setTimeout(flush, GATHERING)
  }

  onBeforeUnmount(flush)
  useLastMoment(flush)
  return { soon, flush, cancel }
}
