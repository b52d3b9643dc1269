const waiting = new Set<HTMLTextAreaElement>()
/** Also tells when a field that was hidden is shown. */
const widths = new ResizeObserver(changes => {
  for (const { target } of changes) fitSoon(target as HTMLTextAreaElement)
})

/** Lets fields of several lines grow with their text in browsers that don't do so by themselves (`field-sizing`). */
export function growTexts(): void {
  if (CSS.supports('field-sizing', 'content')) return
  const value = Object.getOwnPropertyDescriptor(HTMLTextAreaElement.prototype, 'value') as PropertyDescriptor
  Object.defineProperty(HTMLTextAreaElement.prototype, 'value', {
    ...value,
    set(this: HTMLTextAreaElement, text: string) {
      value.set?.call(this, text)
      widths.observe(this)
      fitSoon(this)
    },
  })
  addEventListener('input', ({ target }) => {
    if (!(target instanceof HTMLTextAreaElement)) return
    widths.observe(target)
    waiting.add(target)
    // At once: after this event the browser scrolls to the line that is being typed.
    fitWaiting()
  })
}

function fitSoon(field: HTMLTextAreaElement): void {
  if (!waiting.size) requestAnimationFrame(fitWaiting)
  waiting.add(field)
}

/** All at once, so that the page is laid out twice and not twice for each. */
function fitWaiting(): void {
  const fields = [...waiting].filter(field => field.isConnected)
  waiting.clear()
  const frames = fields.map(field => field.parentElement as HTMLElement)
  // If the page became shorter meanwhile, it would scroll.
  const before = frames.map(frame => frame.offsetHeight)
  for (const [place, frame] of frames.entries()) frame.style.minHeight = `${before[place]}px`
  for (const field of fields) field.style.height = ''
  const heights = fields.map(field => field.scrollHeight)
  for (const [place, field] of fields.entries()) field.style.height = heights[place] ? `${heights[place]}px` : ''
  for (const frame of frames) frame.style.minHeight = ''
}
