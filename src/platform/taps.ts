/** How soon, in milliseconds, and how near a second tap is that nobody meant. */
const SOON = 500
const NEAR = 30
/** A finger that moves further doesn't tap. */
const STILL = 10

const CONTROLS = 'a, button, input, textarea, select, label, [tabindex]'

interface Contact {
  control: Element | null
  /** A control may have become another one without being drawn anew. */
  words?: string | null
  x: number
  y: number
  time: number
}

function touchAt(x: number, y: number, time: number): Contact {
  const hit = document.elementFromPoint(x, y)
  const found = hit?.closest(CONTROLS) ?? hit
  const control = found instanceof HTMLLabelElement ? (found.control ?? found) : found
  return { control, words: control?.ariaLabel ?? control?.textContent, x, y, time }
}

const isSame = (one: Contact, other: Contact): boolean => one.control === other.control && one.words === other.words

const isWithin = (reach: number, one: Contact, { x, y }: Pick<Contact, 'x' | 'y'>): boolean =>
  Math.hypot(x - one.x, y - one.y) < reach

/** The last tap that counted, with the time of the last one. */
let tapped: Contact | undefined
/** The finger on the screen; a mouse and keys are exact. */
let touched: Contact | undefined
let isStray = false

const listen = <Type extends keyof WindowEventMap>(
  type: Type,
  hear: (event: WindowEventMap[Type]) => void,
  passive = true,
): void => addEventListener(type, hear, { capture: true, passive })

/**
 * Thumbs tap twice where once was enough, and the second tap would act on what the first one has brought to that spot. It
 * doesn't count, unless it is for the same control. This listens before all others.
 */
listen('pointerdown', ({ isPrimary, pointerType, clientX, clientY, timeStamp }) => {
  if (!isPrimary) return
  isStray = false
  touched = pointerType === 'touch' ? touchAt(clientX, clientY, timeStamp) : undefined
  if (!touched || !tapped) return
  isStray = touched.time - tapped.time < SOON && isWithin(NEAR, touched, tapped) && !isSame(touched, tapped)
})

listen('pointerup', ({ isPrimary, clientX: x, clientY: y, timeStamp: time }) => {
  if (!isPrimary || !touched || !isWithin(STILL, touched, { x, y })) return
  tapped = { ...((isStray && tapped) || touched), time }
})

/** Browsers click on what lies under the finger when it leaves, though it may have come down on something else. */
listen('mousedown', () => {
  if (touched && !isSame(touched, touchAt(touched.x, touched.y, 0))) isStray = true
})

const ignore = (event: Event): void => {
  if (isStray) event.stopImmediatePropagation()
}
for (const type of ['pointerdown', 'touchstart', 'touchmove', 'touchcancel'] as const) listen(type, ignore)

function cancel(event: UIEvent): void {
  // Keys, screen readers and the client itself click without a finger.
  if (!isStray || (event.type === 'click' && !event.detail)) return
  event.stopImmediatePropagation()
  if (event.cancelable) event.preventDefault()
}
for (const type of ['touchend', 'mousedown', 'click'] as const) listen(type, cancel, false)

/** Lines of menus, tabs and the like are no buttons to a browser, which passes them the focus but no keys. */
const KEYED = ['button', 'tab', 'radio', 'checkbox', 'menuitemradio'].map(role => `[role=${role}][tabindex="0"]`).join()

addEventListener('keydown', event => {
  const { key, target, repeat } = event
  if (!['Enter', ' '].includes(key) || !(target instanceof HTMLElement)) return
  if (!target.matches(KEYED) || target.matches('button, a, input')) return
  event.preventDefault()
  if (!repeat) target.click()
})

/** In a form the keyboard's Enter sends it, which the control of its fields would cancel. */
addEventListener(
  'keypress',
  event => event.target instanceof HTMLInputElement && event.target.form && event.stopPropagation(),
  { capture: true },
)

export {}
