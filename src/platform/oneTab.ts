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
  claim(onLost: () => void): Promise<boolean> {
    if (!navigator.locks) return Promise.resolve(true)
    // No tab stays in line: it would take the place of the client in the moment in which that restarts.
    const how = sessionStorage.getItem(MARK) ? { steal: true } : { signal: AbortSignal.timeout(PATIENCE) }
    return new Promise(resolve => {
      let held = false
      const hold = (): Promise<never> => {
        held = true
        sessionStorage.setItem(MARK, '1')
        resolve(true)
        return new Promise(() => {})
      }
      navigator.locks.request(LOCK, how, hold).catch(() => {
        if (!held) return resolve(false)
        sessionStorage.removeItem(MARK)
        storage.seal()
        onLost()
      })
    })
  },

  /** Starts the client here, from what the other tab has stored; that one ends, even if it is asleep. */
  takeOver(): void {
    sessionStorage.setItem(MARK, '1')
    location.reload()
  },
}
