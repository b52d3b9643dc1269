import { dismissDialog } from './dialogs'
import { backInViews } from './views'
import { backWhileWaiting } from './waiting'

/** One step back, as the phone's back key does it. */
export function back(): void {
  if (!dismissDialog() && !backWhileWaiting()) backInViews()
}

const STEPS = 10

/**
 * Makes the browser's back the phone's back key. There is always a stock of entries in the history to go back from:
 * browsers leave the page when the key is pressed twice and the entry for the second time isn't there yet, or was made
 * without a tap.
 */
export function useBackKey(): () => void {
  let steps = Number(history.state) || 0
  const fill = (): void => {
    while (steps < STEPS) history.pushState(++steps, '')
  }
  const onMove = ({ state }: PopStateEvent): void => {
    const before = steps
    steps = Number(state) || 0
    if (!steps) fill()
    if (steps < before) back()
  }
  fill()
  addEventListener('popstate', onMove)
  addEventListener('click', fill, true)
  return () => {
    removeEventListener('popstate', onMove)
    removeEventListener('click', fill, true)
  }
}
