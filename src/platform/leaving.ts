import { onScopeDispose } from 'vue'

/** Does something at the last moment that is sure to come: when the page is left, or hidden and may be ended unseen. */
export function useLastMoment(run: () => void): void {
  const onChange = (): void => {
    if (document.visibilityState === 'hidden') run()
  }
  document.addEventListener('visibilitychange', onChange)
  addEventListener('pagehide', run)
  // Chrome 109 may drop what is written only when the page is hidden.
  addEventListener('beforeunload', run)
  onScopeDispose(() => {
    document.removeEventListener('visibilitychange', onChange)
    removeEventListener('pagehide', run)
    removeEventListener('beforeunload', run)
  })
}

let goes = false

/** The client itself reloads the page now: a question could be answered with staying, in a form that has lost its user. */
export function leaveWithoutQuestion(): void {
  goes = true
}

/** Has the browser ask before the user reloads or closes the page, whenever that would lose something. */
export function useUnloadQuestion(wouldLose: () => boolean): void {
  const onUnload = (event: BeforeUnloadEvent): void => {
    if (goes || !wouldLose()) return
    event.preventDefault()
    // Older phones ask only for this.
    event.returnValue = true
  }
  addEventListener('beforeunload', onUnload)
  onScopeDispose(() => removeEventListener('beforeunload', onUnload))
}
