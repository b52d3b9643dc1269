import { onScopeDispose } from 'vue'

function listen(target: EventTarget, event: string, run: () => void): void {
  target.addEventListener(event, run)
  onScopeDispose(() => target.removeEventListener(event, run))
}

/** Does something whenever the user comes back to the client from another app, while the view is open. */
export const useResume = (run: () => void): void =>
  listen(document, 'visibilitychange', () => document.visibilityState === 'visible' && run())

/** Does something at the last moment that is sure to come: when the page is left, or hidden and may be ended unseen. */
export function useLastMoment(run: () => void): void {
  listen(document, 'visibilitychange', () => document.visibilityState === 'hidden' && run())
  listen(window, 'pagehide', run)
  // Chrome 109 may drop what is written only when the page is hidden.
  listen(window, 'beforeunload', run)
}
