let usesFinger = false
addEventListener('pointerdown', ({ pointerType }) => (usesFinger = pointerType === 'touch'), { capture: true })

/**
 * Fingers tap twice where once was enough, and the second tap would act on what the first one has brought to that spot: for
 * its first moment it takes none. A mouse and keys are exact.
 */
export function restFromTaps(fresh: HTMLElement = document.documentElement): void {
  if (!usesFinger) return
  const { style } = fresh
  style.pointerEvents = 'none'
  // It begins when the change is seen.
  requestAnimationFrame(() => setTimeout(() => style.removeProperty('pointer-events'), 300))
}

/** Lines of menus, tabs and the like are no buttons to a browser, which passes them the focus but no keys. */
const KEYED = ['button', 'tab', 'radio', 'checkbox', 'menuitemradio'].map(role => `[role=${role}][tabindex="0"]`).join()

addEventListener('keydown', event => {
  const { key, target, repeat } = event
  if (!['Enter', ' '].includes(key) || !(target instanceof HTMLElement)) return
  if (!target.matches(KEYED) || target.matches('button, a, input')) return
  event.preventDefault()
  if (!repeat) target.click()
})
