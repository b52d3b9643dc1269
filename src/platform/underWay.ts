import { storage } from './storage'

/** Not empty while a record is on its way, and therefore also after the client has ended in the middle of one. */
const UNDER_WAY = '$uploadUnderWay'

let running = 0

/** What is being sent, and may have arrived where no answer comes. */
export const underWay = {
  /** Whoever sends a record says so, and calls what comes back once it is over. */
  begin(): () => void {
    running++
    storage.set(UNDER_WAY, '1')
    return () => {
      if (!--running) storage.set(UNDER_WAY, '')
    }
  },

  /** Whether the client has ended meanwhile. It is told once. */
  hasBrokenOff(): boolean {
    const isUnderWay = !!storage.get(UNDER_WAY)
    storage.set(UNDER_WAY, '')
    return isUnderWay
  },
}
