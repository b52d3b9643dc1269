import { onScopeDispose } from 'vue'

/** Does something regularly while the view is open, the first time at once. */
export function useInterval(seconds: number, run: () => void): void {
  run()
  const timer = setInterval(run, seconds * 1000)
  onScopeDispose(() => clearInterval(timer))
}

/** Does something whenever the user comes back to the client from another app, while the view is open. */
export function useResume(run: () => void): void {
  const onChange = (): void => {
    if (document.visibilityState === 'visible') run()
  }
  document.addEventListener('visibilitychange', onChange)
  onScopeDispose(() => document.removeEventListener('visibilitychange', onChange))
}
