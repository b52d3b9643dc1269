import { storage } from './storage'

const LOCK = 'client'
/** Marks the tab that is the client, so that a reload doesn't have to wait for its former self. */
const MARK = 'is the client'
/** How long a tab that has just been closed, or has crashed, may take to let go. */
const PATIENCE = 1500

/**
 * Only one tab is the client at a time: each reads the storage once, and would write over the drafts and the login of
 * the other.
 */
export const oneTab = {
  /** Makes this tab the client, unless another one is. When another one takes over, nothing more is stored from here. */
  async claim(onLost: () => void): Promise<boolean> {
    if (!navigator.locks) return true
    if (sessionStorage.getItem(MARK)) return hold({ steal: true }, onLost)
    // First without a time limit: a busy phone can take longer than that to grant a lock that nobody holds.
    if (await hold({ ifAvailable: true }, onLost)) return true
    // No tab stays in line: it would take the place of the client in the moment in which that restarts.
    return hold({ signal: AbortSignal.timeout(PATIENCE) }, onLost)
  },

  /** Starts the client here, from what the other tab has stored; that one ends, even if it is asleep. */
  takeOver(): void {
    sessionStorage.setItem(MARK, '1')
    location.reload()
  },
}

/** Answers whether the lock was granted. It is then kept until the page ends or another tab takes it. */
function hold(how: LockOptions, onLost: () => void): Promise<boolean> {
  return new Promise(resolve => {
    let held = false
    const keep = (lock: Lock | null): unknown => {
      if (!lock) return resolve(false)
      held = true
      sessionStorage.setItem(MARK, '1')
      resolve(true)
      return new Promise(() => {})
    }
    navigator.locks.request(LOCK, how, keep).catch(() => {
      if (!held) return resolve(false)
      sessionStorage.removeItem(MARK)
      storage.seal()
      onLost()
    })
  })
}
