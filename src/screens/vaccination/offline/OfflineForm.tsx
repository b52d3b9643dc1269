import { reactive, watch } from 'vue'
import { defineScreen, type NoExtras } from '#platform'
import { EntryForm } from './EntryForm'
import { queue, updateCache } from './queue'

interface OfflineFunctions {
  /** Takes the whole queue as JSON. */
  updateCache(text: string): void
  /** Loads the record at this place of the whole queue. */
  toModify(place: number): void
}

/** Immunisations where there is no network. One form follows the other, each beginning afresh. */
export default defineScreen<NoExtras, OfflineFunctions>(view => {
  const shown = reactive<{ round: number; telno?: string }>({ round: 0 })

  function begin(telno?: string): void {
    Object.assign(shown, { round: shown.round + 1, telno })
  }

  view.functions({ updateCache, toModify: place => begin(queue.records()[place]?.telno) })

  // What has been uploaded or deleted meanwhile can't be changed any more.
  watch(
    () => shown.telno && !queue.find(shown.telno),
    isGone => isGone && begin(),
  )

  return () => (
    <EntryForm key={shown.round} queued={queue.find(shown.telno)} resumes={shown.round > 0} onEnd={() => begin()} />
  )
})
