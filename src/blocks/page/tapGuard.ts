/** A guard that answers true for every tap within a second after the one that it let through. */
export function tapGuard(): () => boolean {
  let letThrough = Number.NEGATIVE_INFINITY
  return function unsafe_tap() {
    const now = performance.now()
    if (now - letThrough < 1000) return true
    letThrough = now
    return false
  }
}
