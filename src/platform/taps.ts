/** How soon, in milliseconds, and how near a second tap is that nobody meant. */
const SOON = 500
const NEAR = 30
/** A finger that moves further doesn't tap. */
const STILL = 10

/** Pages and lists that scroll aren't among them, and a drawing is one, whatever has been drawn in it. */
const CONTROLS = 'a, button, input, textarea, select, label, [role]'

interface Target {
  control: Element | null
  /** A control may have become another one without being drawn anew. */
  words?: string | null
}

interface Contact extends Target {
  x: number
  y: number
  time: number
  /** What the thumb could have hit as well, and where that stood before the tap did anything. */
  beside: Map<Element | null, string>
}

function targetAt(x: number, y: number): Target {
  const hit = document.elementFromPoint(x, y)
  const found = hit?.closest(CONTROLS) ?? hit
  const control = found instanceof HTMLLabelElement ? (found.control ?? found) : found
  return { control, words: control?.ariaLabel ?? control?.textContent }
}

const isSame = (one: Target, other: Target): boolean => one.control === other.control && one.words === other.words

/** Its words, and where it stands. */
function lookOf({ control, words }: Target): string {
  const { x, y } = control?.getBoundingClientRect() ?? {}
  return [x, y, words].join()
}

/** Close enough that no control slips through. */
const STEPS = [-1, -0.5, 0, 0.5, 1].map(step => step * NEAR)

function lookAround(x: number, y: number): Contact['beside'] {
  const targets = STEPS.flatMap(right => STEPS.map(down => targetAt(x + right, y + down)))
  return new Map(targets.map(target => [target.control, lookOf(target)]))
}

const isWithin = (reach: number, one: Contact, { x, y }: Pick<Contact, 'x' | 'y'>): boolean =>
  Math.hypot(x - one.x, y - one.y) < reach

/** The last tap that counted, with the time of the last one. */
let tapped: Contact | undefined
/** The finger on the screen; a mouse and keys are exact. */
let touched: Contact | undefined
let isStray = false
/** What a stray tap began with. */
let withheld: Event[] = []

const listen = <Type extends keyof WindowEventMap>(
  type: Type,
  hear: (event: WindowEventMap[Type]) => void,
  passive = true,
): void => addEventListener(type, hear, { capture: true, passive })

/** Whether a tap so soon after the last one hits what that has brought to this spot. */
const isBrought = (target: Target, { beside, ...last }: Contact): boolean =>
  !isSame(target, last) && beside.get(target.control) !== lookOf(target)

/**
 * Thumbs tap twice where once was enough, and the second tap would act on what the first one has brought to that spot. It
 * doesn't count, unless it is for the same control, or for one that has stood there all the time: answers, lines and keys
 * are close together, and are tapped quickly. This listens before all others.
 */
listen('pointerdown', ({ isPrimary, isTrusted, pointerType, clientX, clientY, timeStamp }) => {
  if (!isPrimary || !isTrusted) return
  withheld = []
  isStray = false
  touched = undefined
  if (pointerType !== 'touch') return
  const [x, y] = [clientX, clientY]
  touched = { ...targetAt(x, y), x, y, time: timeStamp, beside: lookAround(x, y) }
  if (!tapped) return
  isStray = touched.time - tapped.time < SOON && isWithin(NEAR, touched, tapped) && isBrought(touched, tapped)
})

listen('pointerup', ({ isPrimary, clientX: x, clientY: y, timeStamp: time }) => {
  if (!isPrimary || !touched || !isWithin(STILL, touched, { x, y })) return
  tapped = { ...((isStray && tapped) || touched), time }
})

/** Browsers click on what lies under the finger when it leaves, though it may have come down on something else. */
listen('mousedown', () => {
  if (touched && !isSame(touched, targetAt(touched.x, touched.y))) isStray = true
})

for (const type of ['pointerdown', 'touchstart'] as const)
  listen(type, event => {
    if (!isStray) return
    event.stopImmediatePropagation()
    withheld.push(event)
  })

/** A finger that moves turns a wheel, pushes a row or writes, and that is meant from its beginning. */
listen('pointermove', ({ isPrimary, clientX: x, clientY: y }) => {
  if (!isStray || !isPrimary || !touched || isWithin(STILL, touched, { x, y })) return
  isStray = false
  for (const event of withheld) event.target?.dispatchEvent(event)
})

function cancel(event: UIEvent): void {
  // Keys, screen readers and the client itself click without a finger.
  if (!isStray || (event.type === 'click' && !event.detail)) return
  event.stopImmediatePropagation()
  if (event.cancelable) event.preventDefault()
}
for (const type of ['touchend', 'mousedown', 'click'] as const) listen(type, cancel, false)

export {}
