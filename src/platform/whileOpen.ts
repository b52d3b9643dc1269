import { onScopeDispose } from 'vue'

/** Does something whenever the user comes back to the client from another app, while the view is open. */
export function useResume(run: () => void): void {
  const onChange = (): void => {
    if (document.visibilityState === 'visible') run()
  }
  document.addEventListener('visibilitychange', onChange)
  onScopeDispose(() => document.removeEventListener('visibilitychange', onChange))
}
