import { dismissDialog } from './dialogs'
import { backInViews } from './views'
import { backWhileWaiting } from './waiting'

/** One step back, as the phone's back key does it. */
export function back(): void {
  if (!backWhileWaiting() && !dismissDialog()) backInViews()
}

/** Makes the browser's back the phone's back key: there is always one entry in the history to go back from. */
export function useBackKey(): () => void {
  const guard = (): void => history.pushState('client', '')
  const onBack = (): void => {
    guard()
    back()
  }
  guard()
  addEventListener('popstate', onBack)
  return () => removeEventListener('popstate', onBack)
}
