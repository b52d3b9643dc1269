import { onScopeDispose } from 'vue'

let goes = false

/** The client itself reloads the page now: a question could be answered with staying, in a form that has lost its user. */
export function leaveWithoutQuestion(): void {
  goes = true
}

const losing = new Set<() => boolean>()

/** Whether something that the user has entered would be lost if the client ended now. */
export const wouldLoseEntries = (): boolean => [...losing].some(wouldLose => wouldLose())

/** Has the browser ask before the user reloads or closes the page, whenever that would lose something. */
export function useUnloadQuestion(wouldLose: () => boolean): void {
  losing.add(wouldLose)
  onScopeDispose(() => losing.delete(wouldLose))
}

addEventListener('beforeunload', event => {
  if (goes || !wouldLoseEntries()) return
  event.preventDefault()
  // Older phones ask only for this.
  event.returnValue = true
})
