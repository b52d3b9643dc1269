/** How soon, in milliseconds, and how near a second tap is that nobody meant. */
const SOON = 500
const NEAR = 30
/** How long something stands before a tap can have been meant for it. */
const FRESH = 300
/** A finger that moves further doesn't tap. */
const STILL = 10

const CONTROLS = 'a, button, input, textarea, select, label, [role]'

interface Tap {
  x: number
  y: number
  time: number
  /** What the user saw there. */
  target?: Element | null
  words: string
}

/** The wheel of a picker turns under the finger, and is one control. */
function targetAt(x: number, y: number): Element | null {
  const hit = document.elementFromPoint(x, y)
  return hit?.closest('.van-picker-column') ?? hit?.closest(CONTROLS) ?? hit
}

/** A control may become another one, and a row that of another record, without being drawn anew. */
const labelOf = (target?: Element | null): string => target?.ariaLabel ?? target?.textContent ?? ''

/**
 * The figures of a menu come late, with their units, and leave the other words as they were. In a list, figures are what tells
 * one record from another.
 */
function isKept({ target, words }: Tap): boolean {
  const now = labelOf(target)
  if (now === words || target?.matches('.row')) return now === words
  return words.split(/[\d.]+/).every(part => now.includes(part))
}

let finger: Tap | undefined
/** The last tap that counted. */
let last: Tap | undefined
let seenFrom = 0

/** A page, a question or a sheet has come up, perhaps by itself. */
export function comesUp(): void {
  seenFrom = Number.POSITIVE_INFINITY
  requestAnimationFrame(() => {
    seenFrom = performance.now() + FRESH
  })
}

/**
 * Thumbs tap twice where once was enough. The second tap doesn't count when the first one has changed what lies there, and
 * no tap counts for what has come up under the finger or just before it. A mouse, keys and screen readers are exact.
 */
function isStray(tap: Tap): boolean {
  const { x, y, time, target } = tap
  if (targetAt(x, y) !== target || !isKept(tap)) return true
  if (!last || time - last.time > SOON || Math.hypot(x - last.x, y - last.y) > NEAR) return false
  return targetAt(last.x, last.y) !== last.target || labelOf(last.target) !== last.words
}

function onTouchStart({ target: touched, touches: [touch, another], timeStamp: time }: TouchEvent): void {
  finger = undefined
  // If it has left the page by then, nobody else hears of the end.
  touched?.addEventListener('touchend', onTouchEnd as EventListener, { once: true })
  if (!touch || another) return
  const { clientX: x, clientY: y } = touch
  const target = performance.now() < seenFrom ? undefined : targetAt(x, y)
  finger = { x, y, time, target, words: labelOf(target) }
}

function onTouchEnd(event: TouchEvent): void {
  const [tap, touch] = [finger, event.changedTouches[0]]
  finger = undefined
  if (!tap || !touch || Math.hypot(touch.clientX - tap.x, touch.clientY - tap.y) > STILL) return
  // No click follows then. Others still hear that the finger has left: some count as long as it lies there.
  if (isStray(tap)) event.preventDefault()
  else last = { ...tap, words: labelOf(tap.target) }
}

addEventListener('touchstart', onTouchStart, true)
addEventListener('touchend', onTouchEnd, true)
