import { shallowRef } from 'vue'
import { storage } from './storage'

/** Not empty while a record is on its way, and therefore also after the client has ended in the middle of one. */
const UNDER_WAY = '$uploadUnderWay'

const running = shallowRef(0)

/** What is being sent, and may have arrived where no answer comes. */
export const underWay = {
  get isRunning(): boolean {
    return running.value > 0
  },

  /** Whoever sends a record says so, and calls what comes back once it is over. */
  begin(): () => void {
    running.value++
    storage.note(UNDER_WAY, '1')
    return () => {
      if (!--running.value) storage.note(UNDER_WAY, '')
    }
  },

  /** Whether the client has ended meanwhile. It is told once. */
  hasBrokenOff(): boolean {
    const isUnderWay = !!storage.get(UNDER_WAY)
    storage.note(UNDER_WAY, '')
    return isUnderWay
  },
}
